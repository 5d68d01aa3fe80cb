export { LoginPageComponent } from './login-page/login-page';
export { SignInEntry } from './sign-in-entry';
