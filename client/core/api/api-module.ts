import type { ModuleWithProviders, Type } from '@angular/core';
import { NgModule } from '@angular/core';
import type { ApiConfig } from '../config/app-config';
import { API_CONFIG } from '../config/app-config';
import type { AuthNavigation } from '../navigation/auth-navigation';
import { AUTH_NAVIGATION } from '../navigation/auth-navigation';

/** The API clients of one program. */
@NgModule()
export class ApiModule {
  static forRoot(config: ApiConfig, navigation: Type<AuthNavigation>): ModuleWithProviders<ApiModule> {
    return {
      ngModule: ApiModule,
      providers: [
        { provide: API_CONFIG, useValue: config },
        { provide: AUTH_NAVIGATION, useExisting: navigation },
      ],
    };
  }
}
