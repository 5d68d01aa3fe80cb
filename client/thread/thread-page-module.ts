import type { Routes } from '@angular/router';
import { ThreadComponent } from './page/thread';

export const ThreadPageModule: Routes = [
  {
    path: '',
    component: ThreadComponent,
    children: [
      {
        // Shown by the contact's form beside the conversation.
        path: 'payments/:contactId',
        outlet: 'contactEditPayments',
        loadChildren: async () => (await import('../payments')).ContactPaymentsPageModule,
      },
    ],
  },
];
