export { ThreadBodyComponent } from './body/thread-body';
export { ThreadPageModule } from './thread-page-module';
