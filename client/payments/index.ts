export { ContactPaymentsPageComponent } from './contact/contact-payments-page';
