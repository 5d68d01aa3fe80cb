export { OnboardingQueueModule } from './onboarding/queue/onboarding-queue-module';
