import type { ErrorHandler } from '@angular/core';
import { inject, Service } from '@angular/core';
import { MonitoringService } from './monitoring-service';

/** Records and prints what no screen has handled; the client goes on running. */
@Service()
export class AppErrorHandler implements ErrorHandler {
  private readonly monitoringService = inject(MonitoringService);

  handleError(error: unknown): void {
    this.monitoringService.trackErrorEvent(error);
    console.log(`Operation ID: ${this.monitoringService.getOperationId()}`);
    console.error(error);
  }
}
