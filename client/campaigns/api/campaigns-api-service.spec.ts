/*
 * Checks which addresses of an upload job are asked at all, and whether the request goes through
 * the signing method or around it. Each row gives an address and the outcome expected for it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthApiService } from '../../core/api/auth-api-service';
import { TestSession } from '../../testing/test-session';
import { P2pCampaignsApiService } from './campaigns-api-service';

it.each([
  ['the service itself', `${location.origin}/functions/upload-campaign/jobs/1`, 'with the token'],
  ['another host', 'https://jobs.example/1', 'without it'],
  ['another host, not encrypted', 'http://jobs.example/1', 'never'],
  ['a script', 'javascript:alert(1)', 'never'],
])('asks %s about an upload: %#', async (_who, address, outcome) => {
  TestBed.configureTestingModule({ providers: [new TestSession().providers] });
  // The spy still lets calls through; it only counts those made by the signed way.
  const signed = vi.spyOn(TestBed.inject(AuthApiService), 'request');
  const status = TestBed.inject(P2pCampaignsApiService).checkUploadStatus(address);
  if (outcome === 'never') {
    await expect(status).rejects.toThrow();
    return;
  }
  // Nothing is awaited before this line, so the request must have gone out by the time
  // checkUploadStatus returned its promise.
  TestBed.inject(HttpTestingController).expectOne(address).flush({ status: 'running' });
  expect([(await status).status, signed.mock.calls.length]).toEqual(['running', outcome === 'with the token' ? 1 : 0]);
});
