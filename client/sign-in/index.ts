export { SecurityCodeComponent } from './security-code/security-code';
