import { app } from 'electron';

const has = (name: string) => process.argv.slice(1).includes(`--${name}`);

/** How the program was started. */
export const launch = {
  /** Where the window keeps its session, while another instance runs that has one already. */
  partition: app.requestSingleInstanceLock() ? undefined : `persist:part${Math.floor(Math.random() * 1000)}`,
  /** Shows the page of the development server. */
  serve: has('serve'),
  menu: has('menu'),
  devtools: has('devtools'),
  /** Lets the page register for push messages anew soon after the start, as after a sleep. */
  repush: has('repush'),
};
