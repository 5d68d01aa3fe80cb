/*
 * Sends records through the map service to the client's form and back, and compares what returns
 * with what came. The first test covers ids and letters that the tables lack, the second the
 * ticked parts of a use case and its document.
 */
import { TestBed } from '@angular/core/testing';
import { TestSession } from '../../testing/test-session';
import { TenDlcMapService } from './tendlc-map-service';

function mapService(): TenDlcMapService {
  TestBed.configureTestingModule({ providers: new TestSession().providers });
  return TestBed.inject(TenDlcMapService);
}

it('sends back what its tables lack as it came, until something else is chosen', () => {
  const service = mapService();
  // The ids 97 to 99 and the letters XK are in no table, while US is, so both ways of finding a
  // country are taken.
  const sent = {
    tenDlcEntityTypeId: 99,
    einCountryCode: 'XK',
    countryCode: 'US',
    stockExchangeId: 98,
    businessTypeId: 97,
  };
  const details = service.mapTenDlcCompanyDetails(sent);
  expect(service.mapTendlcBrandRegistration(details)).toMatchObject(sent);
  const emptied = service.mapTendlcBrandRegistration({ ...details, businessType: undefined });
  // The key itself has to be gone; toMatchObject or a look at the value would not tell a missing
  // key from an undefined one.
  expect('businessTypeId' in emptied).toBe(false);
});

it('knows which parts a use case is made of, and the one document of its opt-in', () => {
  const service = mapService();
  const optInFormURL = 'https://files.example/form.pdf';
  const details = service.mapTendlcUseCaseDetails({ subUseCaseIds: [3, 99], optInFormURL });
  expect(details.subUseCases.filter(({ checked }) => checked).map(({ id }) => id)).toEqual([3]);
  expect(details.optInDocs).toEqual([{ url: optInFormURL, isPdf: true, isVideo: false }]);
  const body = service.mapTendlcUseCaseDto(details);
  expect(body).toMatchObject({ subUseCaseIds: [3], tenDlcVerticalId: null, optInFormURL });
  expect('optInDocs' in body).toBe(false);
});
