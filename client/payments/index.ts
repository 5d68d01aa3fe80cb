export { ContactPaymentsPageModule } from './contact-payments/contact-payments-page-module';
export { PaymentDomainService } from './payment-domain-service';
