/** What the service asks of a new password. */
export const passwordRules: readonly { name: string; isMet(password: string): boolean }[] = [
  { name: '8 Characters', isMet: (password) => password.length >= 8 && /[a-z]/i.test(password) },
  { name: 'Number', isMet: (password) => /\d/.test(password) },
  { name: 'Symbol', isMet: (password) => /[^a-z\d]/i.test(password) },
];
