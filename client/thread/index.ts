export { ThreadBodyComponent } from './body/thread-body';
