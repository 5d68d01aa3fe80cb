export { IntegrationsService } from './message/integrations-service';
