import type { Registration } from '../records.ts';

export const notRegistered: Registration = { company: {}, companyStage: 1, useCase: {}, useCaseStage: 1 };

/** A company that the carriers have known for long. */
export function registered(name: string, id: number): Registration {
  const website = `https://${name.toLowerCase().replaceAll(' ', '-')}.example`;
  return {
    company: {
      id,
      tcrBrandId: `B-${1000 + id}`,
      tenDlcEntityTypeId: 1,
      name,
      legalName: `${name} LLC`,
      ein: '12-3456789',
      einCountryCode: 'US',
      brandPhoneNumber: '2025550100',
      streetAddress: '12 Harbor Street',
      city: 'Washington',
      state: 'VA',
      postalCode: '22747',
      countryCode: 'US',
      email: 'office@harbor.example',
      tenDlcVerticalId: 10,
      websiteUrl: website,
      privacyPolicyUrl: `${website}/privacy`,
      isCompleted: true,
    },
    companyStage: 3,
    useCase: {
      id,
      refNo: `C-${1000 + id}`,
      tenDlcVerticalId: 10,
      useCaseId: 1,
      description: 'We answer questions of our customers and remind them of their appointments.',
      sampleMessage1: 'Hello! Your visit is on Thursday at 2:00. Reply C to confirm, or STOP to opt out.',
      sampleMessage2: 'We are open from 8 to 6 today.',
      sampleMessage3: 'Thank you for your visit!',
      optInMethodId: 1,
      loanOrDirectLending: false,
      isCompleted: true,
    },
    useCaseStage: 3,
  };
}
