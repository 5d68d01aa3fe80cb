export { PaymentDomainService } from './payment-domain-service';
