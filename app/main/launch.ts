import { app } from 'electron';

const has = (name: string) => process.argv.slice(1).includes(`--${name}`);

/** How the program was started. */
export const launch = {
  /** Another instance runs already; this one keeps its session apart from it. */
  isSecondInstance: !app.requestSingleInstanceLock(),
  /** Shows the page of the development server. */
  serve: has('serve'),
  menu: has('menu'),
  devtools: has('devtools'),
  /** Lets the page register for push messages anew soon after the start, as after a sleep. */
  repush: has('repush'),
};
