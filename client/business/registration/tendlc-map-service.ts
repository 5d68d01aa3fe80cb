/*
 * Translates registration records between the service's shape, with bare ids and nulls, and the
 * client's, with whole table rows and missing fields. On the way in, nulls are dropped first, then
 * ids and country letters are looked up in the shared tables; on the way out, the rows shrink to
 * ids and letters again. Fields that need no translation pass through by spreading, so a new plain
 * field needs no change here. The service keeps no state of its own between calls.
 */
import { inject, Service } from '@angular/core';
import { VlmMediaService } from '../media/vlm-media-service';
import type { IdNameRecord } from '../../core/id-name-record';
import type { TenDlcCompanyDetails, TenDlcUseCaseDetails } from './tendlc-records';
import {
  eINCountries,
  tenDLCAltBusinessTypes,
  tenDLCEntityTypes,
  tenDLCStockExchanges,
  tenDLCVerticals,
  useCaseDefinitions,
} from './tendlc-tables';
import type { BrandRegistrationDto, UseCaseDetailsDto } from './tendlc-dto';

/** What has not been entered yet is missing in records of the client. */
type Filled<T> = { [Name in keyof T]?: NonNullable<T[Name]> };

/**
 * Drops null and undefined alone: false, 0 and an empty text are entered values and stay. The copy
 * is shallow.
 */
function filled<T extends object>(dto: T): Filled<T> {
  return Object.fromEntries(Object.entries(dto).filter(([, value]) => value != null)) as Filled<T>;
}

/** The row of an id. One that the table lacks is kept, so that it goes back as it came. */
function find<T extends IdNameRecord>(table: readonly T[], id?: number): T | IdNameRecord | undefined {
  // With the entity types, id 2 gives the table's own row, 99 gives { id: 99, name: 'Other (99)'
  // }, and a missing id gives undefined.
  return table.find((row) => row.id === id) ?? (id === undefined ? undefined : { id, name: `Other (${id})` });
}

/** The same for a country, which goes by its letters. */
function findCountry(code?: string): IdNameRecord | undefined {
  // The made-up id 0 lies below those of the table, which begin at 1. It isn't sent, since a
  // country goes back by its name. An empty code counts as no country.
  return eINCountries.find(({ name }) => name === code) ?? (code ? { id: 0, name: code } : undefined);
}

/** Turns what a business says about itself and its texts into records of the client, and back. */
@Service()
export class TenDlcMapService {
  private readonly vlmMediaService = inject(VlmMediaService);

  mapTenDlcCompanyDetails(dto: BrandRegistrationDto): TenDlcCompanyDetails {
    // What is named here is taken out of the rest, so that the raw ids don't travel along beside
    // the rows made from them.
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
      entityType: find(tenDLCEntityTypes, tenDlcEntityTypeId),
      einCountry: findCountry(einCountryCode),
      country: findCountry(countryCode),
      stockExchange: find(tenDLCStockExchanges, stockExchangeId),
      tenDlcVertical: find(tenDLCVerticals, tenDlcVerticalId),
      businessType: find(tenDLCAltBusinessTypes, businessTypeId),
    };
  }

  mapTendlcBrandRegistration(details: TenDlcCompanyDetails): BrandRegistrationDto {
    const { entityType, einCountry, country, stockExchange, tenDlcVertical, businessType, website, ...plain } = details;
    // A missing entity type or country is sent as null, but a missing exchange, vertical or
    // business type leaves its key out altogether.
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
    // The default works for null too, because filled has removed such a key before; a default
    // alone only replaces undefined.
    const { tenDlcVerticalId, subUseCaseIds = [], ...plain } = filled(dto);
    // The list holds a box for each use case that may be a part, ticked or not. An id outside that
    // list gets no box, and so isn't among those sent back.
    return {
      ...plain,
      tenDlcVertical: find(tenDLCVerticals, tenDlcVerticalId),
      subUseCases: useCaseDefinitions
        .filter(({ notsub }) => !notsub)
        .map(({ id, name }) => ({ id, name, checked: subUseCaseIds.includes(id) })),
      ...(plain.optInFormURL ? { optInDocs: [this.vlmMediaService.mapMediaUploadedFromUrl(plain.optInFormURL)] } : {}),
    };
  }

  mapTendlcUseCaseDto(details: TenDlcUseCaseDetails): UseCaseDetailsDto {
    const { tenDlcVertical, subUseCases, ...plain } = details;
    // Removes the list from the copy that the rest pattern made; the caller's details keep theirs.
    delete plain.optInDocs;
    return {
      ...plain,
      tenDlcVerticalId: tenDlcVertical?.id ?? null,
      subUseCaseIds: subUseCases.filter(({ checked }) => checked).map(({ id }) => id),
    };
  }
}
