/*
 * Tests LookupApiService against Angular's simulated HTTP backend, so the requests are inspected
 * and answered by hand. A call is started first, its request is then matched and flushed, and only
 * after that is the promise awaited; awaiting earlier would hang.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppConfig } from '../../core/config/app-config';
import { TestSession } from '../../testing/test-session';
import { LookupApiService } from './lookup-api-service';

describe('LookupApiService', () => {
  let service: LookupApiService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: new TestSession().providers });
    service = TestBed.inject(LookupApiService);
    http = TestBed.inject(HttpTestingController);
  });
  // Fails a test that left a request unmatched, which also catches requests nobody expected.
  afterEach(() => http.verify());

  it('asks for all groups of a dashboard by default, and for a searched page when told so', async () => {
    const root = `${AppConfig.api.apiConfig.urlWS}/contacts/7/groups`;
    const groups = service.getContactGroups(7);
    const all = `${root}?startpage=0&pageSize=0&orderBy=name&isOrderDesc=true&keywordsOnly=false`;
    // One item beside a total of 31 shows that the total is passed on, not counted.
    http.expectOne(all).flush({ items: [{ id: 1, name: 'Recall' }], totalCount: 31 });
    expect(await groups).toMatchObject({ data: [{ id: 1, name: 'Recall' }], totalCount: 31 });

    // Never answered, hence void: only the address matters. The ampersand must arrive as %26, or
    // it would begin another parameter.
    void service.getContactGroups(7, 2, 10, 'A&B', true, 'dateCreatedUTC', 'asc');
    const page = 'startpage=2&pageSize=10&orderBy=dateCreatedUTC&isOrderDesc=false&keywordsOnly=true&startWith=A%26B';
    http.expectOne(`${root}?${page}`);
  });

  it('checks for duplicates only when there is somebody to compare', async () => {
    const request = { dashboardId: 7, individualPhoneNumbers: [], selectedGroupIds: [], toAllEligibleContacts: true };
    // Resolves without a flush, so no request was needed, even with toAllEligibleContacts set.
    expect(await service.checkDuplicatesForContactGroupCompose(request)).toEqual({ containsDuplicates: false });

    const check = service.checkDuplicatesForContactGroupCompose({ ...request, selectedGroupIds: [3] });
    http.expectOne({ method: 'POST' }).flush({ containsDuplicates: true });
    expect(await check).toEqual({ containsDuplicates: true });
  });
});
