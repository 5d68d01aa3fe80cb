export { TemplatesSelectorComponent } from './selector/templates-selector';
