/*
 * Reads and changes the receptionist record of one location over HTTP. The three requests share
 * one path, and each reply goes through the map service, so callers get the app's own shape and
 * not that of the wire. Nothing is cached here, and errors of a request are passed on to the
 * caller.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { Receptionist, ReceptionistMode } from '../receptionist';
import type { ReceptionistDto } from './receptionist-dto';
import { ReceptionistMapService } from './receptionist-map-service';

/**
 * Location 2 gives ['locations', 2, 'receptionist']. The tuple is read-only, so each request
 * spreads it into an array of its own.
 */
const pathOf = (locationId: LocationId) => ['locations', locationId, 'receptionist'] as const;

/** A dashboard's receptionist; each change is answered with the record as it is stored. */
@Service()
export class ReceptionistApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ReceptionistMapService);

  async getReceptionist(locationId: LocationId): Promise<Receptionist> {
    return this.mapService.mapReceptionist(await this.authApiService.get<ReceptionistDto>([...pathOf(locationId)]));
  }

  /**
   * The body carries the mode and all three settings, so a caller must pass the present value of
   * whatever it does not mean to change.
   */
  async updateReceptionistSettings(locationId: LocationId, receptionist: Receptionist): Promise<Receptionist> {
    const body = this.mapService.mapToReceptionistDto(receptionist);
    return this.mapService.mapReceptionist(
      await this.authApiService.put<ReceptionistDto>([...pathOf(locationId)], body),
    );
  }

  /**
   * The mode travels as the last part of the path and no body is passed, so a change of mode needs
   * no knowledge of the settings.
   */
  async setReceptionistMode(locationId: LocationId, mode: ReceptionistMode): Promise<Receptionist> {
    return this.mapService.mapReceptionist(
      await this.authApiService.put<ReceptionistDto>([...pathOf(locationId), mode]),
    );
  }
}
