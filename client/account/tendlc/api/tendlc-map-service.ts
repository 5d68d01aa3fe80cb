/*
 * Translates company and use case between server shapes, which refer to table rows by id or name,
 * and client records, which hold the rows themselves. Reading first drops empty fields, then looks
 * up the rows; writing takes the keys out again. Fields that need no translation pass through
 * unchanged in both directions, so a new plain field needs no code here.
 */
import { inject, Service } from '@angular/core';
import { VlmMediaService } from '../../../business/media/vlm-media-service';
import type { TenDlcCompanyDetails, TenDlcUseCaseDetails } from '../tendlc-records';
import {
  eINCountries,
  tenDLCAltBusinessTypes,
  tenDLCEntityTypes,
  tenDLCStockExchanges,
  tenDLCVerticals,
  useCaseDefinitions,
} from '../tendlc-tables';
import type { BrandRegistrationDto, UseCaseDetailsDto } from './tendlc-dto';

/** What has not been entered yet is missing in records of the client. */
type Filled<T> = { [Name in keyof T]?: NonNullable<T[Name]> };

/**
 * Drops null and undefined only; an empty string, 0 and false are values and stay.
 */
function filled<T extends object>(dto: T): Filled<T> {
  return Object.fromEntries(Object.entries(dto).filter(([, value]) => value != null)) as Filled<T>;
}

/**
 * A value that is in no row gives undefined, which the records take as not entered.
 */
function find<T extends object>(table: readonly T[], field: keyof T, value: unknown): T | undefined {
  return table.find((row) => row[field] === value);
}

/** Turns what a business says about itself and its texts into records of the client, and back. */
@Service()
export class TenDlcMapService {
  private readonly vlmMediaService = inject(VlmMediaService);

  mapTenDlcCompanyDetails(dto: BrandRegistrationDto): TenDlcCompanyDetails {
    const {
      tenDlcEntityTypeId,
      einCountryCode,
      countryCode,
      stockExchangeId,
      tenDlcVerticalId,
      businessTypeId,
      websiteUrl,
      ...plain
    } = filled(dto);
    return {
      ...plain,
      website: websiteUrl,
      entityType: find(tenDLCEntityTypes, 'id', tenDlcEntityTypeId),
      einCountry: find(eINCountries, 'name', einCountryCode),
      country: find(eINCountries, 'name', countryCode),
      stockExchange: find(tenDLCStockExchanges, 'id', stockExchangeId),
      tenDlcVertical: find(tenDLCVerticals, 'id', tenDlcVerticalId),
      businessType: find(tenDLCAltBusinessTypes, 'id', businessTypeId),
    };
  }

  /**
   * Missing entity type and countries are sent as null, while a missing stock exchange, vertical
   * or business type is left out of the body altogether.
   */
  mapTendlcBrandRegistration(details: TenDlcCompanyDetails): BrandRegistrationDto {
    const { entityType, einCountry, country, stockExchange, tenDlcVertical, businessType, website, ...plain } = details;
    return {
      ...plain,
      tenDlcEntityTypeId: entityType?.id ?? null,
      einCountryCode: einCountry?.name ?? null,
      countryCode: country?.name ?? null,
      websiteUrl: website,
      ...(stockExchange ? { stockExchangeId: stockExchange.id } : {}),
      ...(tenDlcVertical ? { tenDlcVerticalId: tenDlcVertical.id } : {}),
      ...(businessType ? { businessTypeId: businessType.id } : {}),
    };
  }

  mapTendlcUseCaseDetails(dto: UseCaseDetailsDto): TenDlcUseCaseDetails {
    // The default for the ids works only because filled has removed a null before; a default does
    // not replace null.
    const { tenDlcVerticalId, subUseCaseIds = [], ...plain } = filled(dto);
    return {
      ...plain,
      tenDlcVertical: find(tenDLCVerticals, 'id', tenDlcVerticalId),
      subUseCases: useCaseDefinitions
        .filter(({ notsub }) => !notsub)
        .map(({ id, name }) => ({ id, name, checked: subUseCaseIds.includes(id) })),
      ...(plain.optInFormURL ? { optInDocs: [this.vlmMediaService.mapMediaUploadedFromUrl(plain.optInFormURL)] } : {}),
    };
  }

  mapTendlcUseCaseDto(details: TenDlcUseCaseDetails): UseCaseDetailsDto {
    const { tenDlcVertical, subUseCases, ...plain } = details;
    // The documents are built from optInFormURL when reading, and the URL itself stays among the
    // plain fields. The rest pattern has made a new object, so deleting here leaves the caller's
    // record whole.
    delete plain.optInDocs;
    return {
      ...plain,
      tenDlcVerticalId: tenDlcVertical?.id ?? null,
      subUseCaseIds: subUseCases.filter(({ checked }) => checked).map(({ id }) => id),
    };
  }
}
