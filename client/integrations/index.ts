export { IntegrationsService } from './message/integrations-service';
export { platformOf } from './platforms';
