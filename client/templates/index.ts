export { PresetResponsePickerComponent } from './selector/preset-response-picker';
export { TemplatesSelectorComponent } from './selector/templates-selector';
