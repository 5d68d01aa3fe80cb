export { ContactPaymentsPageComponent } from './contact-payments-page';
export { PaymentDomainService } from './payment-domain-service';
