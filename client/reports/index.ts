export { PublicReportsService } from './public-reports-service';
