import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';

/** Above the ids of dashboards. */
const root = 'location';

/** Changes what a dashboard is, or takes it away. */
@Service()
export class DashboardsApiService {
  private readonly authApiService = inject(AuthApiService);

  updateLocation(id: LocationId, Description: string): Promise<unknown> {
    return this.authApiService.post([root, id, 'edit'], { Description });
  }

  deleteLocation(id: LocationId): Promise<unknown> {
    return this.authApiService.delete([root, id, 'delete']);
  }

  updateTimeZone(id: LocationId, TimeZoneId: string): Promise<unknown> {
    return this.authApiService.post([root, id, 'timezone'], { TimeZoneId });
  }
}
