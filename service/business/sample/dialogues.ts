/**
 * What people and a dental practice text each other. A line that begins with ">" is the practice's; {name} is the
 * contact's first name.
 */
const lines = (text: string) =>
  text
    .trim()
    .split(/\n\s*\n/)
    .map((dialogue) => dialogue.split('\n').map((line) => line.trim()));

export const dialogues = lines(`
  Hi, my bracket came loose again. Is there any time this week?
  > Hi {name}! Sorry about that. We have {day} at 2:00 or Friday at 9:30. Which suits you?
  {day} at 2 please
  > Great, see you then! Wax from the pharmacy helps until then.
  Perfect, see you {day} at 2 then.

  > Hi {name}, your visit is on {day} at {time}. Reply C to confirm or R to move it.
  C
  > Thank you, you are confirmed for {day} at {time}.

  > Hi {name}, your visit is on {day} at {time}. Reply C to confirm or R to move it.
  R
  > No problem. Would the week after suit you, same day and time?
  Could we do it in the morning?
  > 9:15 is free on that day. Shall I put you in?
  Yes please, thank you!

  Do you take walk-ins for a chipped tooth? It happened last night and it is quite sharp.
  > Ouch! Come by before noon and Dr. Lindqvist will have a look. Please bring your insurance card.
  On my way, 20 minutes

  Does my insurance cover the whitening?
  > Cosmetic treatments usually aren't covered. It is $240 for both rows, and you can pay in three parts.
  Ok, I'll think about it 🙂

  > Your night guard has arrived, {name}! You can pick it up any day until 6 PM.
  Great, I'll come tomorrow after work

  Running about 10 minutes late, traffic on the bridge
  > Thanks for telling us, drive safely!

  Hello, is it normal that it still hurts two days after the filling?
  > A little soreness when biting is normal for up to a week. If it wakes you at night or gets worse, call us at once.
  It's only when I chew
  > That sounds fine. Try the other side for a few days, and write again on {day} if it hasn't eased.
  Will do, thanks for answering so quickly ❤️

  > Hi {name}, it has been six months since your last cleaning. Would you like a time next week?
  Yes please! Can I bring my son too?
  > Of course! How old is he?
  He's 4, it would be his first time
  > Lovely. {day} at {time} with Dr. Park, she is wonderful with children.

  How do I get to you from the station?
  > We are behind the old mill, 5 minutes on foot: https://harbordental.example/way?from=station&copy=1
  Found it, thank you

  > Here is the form for your first visit. Please fill it in before you come: https://harbordental.example/form
  Done!

  I need to cancel tomorrow, my daughter is ill
  > Oh no, we hope she gets well soon. Shall we look for a new time, or will you write when she is better?
  I'll write, thanks for understanding

  Can you send me the receipt for March? My employer pays part of it
  > Sure, which e-mail address should it go to?
  the same as always
  > Sent! Anything else we can do?
  No, all good & have a nice weekend

  > Thank you for your visit today, {name}. How did we do?
  Thank you so much, the team was lovely

  > The balance for your last visit is $85.00. You can pay at the desk or by card over the phone.
  I thought insurance had paid that?
  > They paid $170 of $255. I can send you their letter if you like.
  yes please

  > Dr. Lindqvist is ill today, so we have to move your visit. Would {day} at {time} work?
  That works. Tell her to get well soon!

  Are you open on Saturday?
  > Yes, from 9 to 1, by appointment.

  ¿Hablan español?
  > ¡Claro! ¿En qué podemos ayudarle?
  Quisiera una cita para mi mamá, le duele una muela
  > Puede venir hoy a las 4. ¿Le viene bien?
  Sí, gracias

  What's the price for a crown?
  > Between $900 and $1,200 depending on the material. After the X-ray we can tell you exactly, and most plans pay about half.
  ok thanks

  > Reminder: no food or drink for 6 hours before your visit on {day}. Please arrange for somebody to drive you home.
  Got it. Is water ok?
  > Small sips until two hours before are fine.`);

/** The texts of a dental laboratory that the practice works with every day. */
export const laboratoryDialogues = lines(`
  Crown for chart {number} is ready. Driver comes by at 3.
  > Thanks! We have two impressions for him to take along.

  > Can we have the bridge for chart {number} by {day}?
  Tight, but yes. Shade A2 as before?
  > A2, thank you.

  The scan for chart {number} is blurred on the lower left. Could you send it again?
  > New scan is up. Is this one better?
  Perfect 👍

  > Retainer for chart {number} fits very well, the patient is happy.
  Good to hear!

  Invoice {number} is in your mailbox.

  > Please hold chart {number}, the patient has moved the visit to {day}.
  On hold.`);

interface Featured {
  name: string;
  phone: string;
  tags: string[];
  /** How long ago the last text came. */
  minutes: number;
  texts: string[];
  /** The number of dialogues before the last one. */
  earlier: number;
  isResolved?: boolean;
  pictureCount?: number;
}

/** The conversations that open the queue. */
export const featured: Featured[] = [
  {
    name: 'Dana Okafor',
    phone: '2025550131',
    tags: ['New patient', 'Recall'],
    minutes: 6,
    texts: [
      '> Hi Dana, it has been six months. Would you like a time next week?',
      'Yes please! Can I bring my son too?',
    ],
    earlier: 4,
  },
  {
    name: 'Luis Prado',
    phone: '2025550177',
    tags: ['Braces'],
    minutes: 18,
    texts: ['> We have Thursday at 2:00 or Friday at 9:30.', 'Perfect, see you Thursday at 2 then.'],
    earlier: 6,
    isResolved: true,
  },
  {
    name: '',
    phone: '3035550199',
    tags: [],
    minutes: 36,
    texts: ['Do you take walk-ins for a chipped tooth? It happened last night and it is quite sharp.'],
    earlier: 0,
  },
  {
    name: 'Aiko Watanabe',
    phone: '4155550120',
    tags: [],
    minutes: 53,
    texts: ['> Your appointment is confirmed. Reply C to confirm or R to move it.'],
    earlier: 2,
    isResolved: true,
  },
  {
    name: 'Sam Bell',
    phone: '3035550164',
    tags: [],
    minutes: 95,
    texts: ['> Could you send us your insurance card?', 'Here is the insurance card, both sides'],
    earlier: 1,
    pictureCount: 5,
  },
  {
    name: 'Grace Mbeki',
    phone: '6175550110',
    tags: ['VIP'],
    minutes: 130,
    texts: ['> Thank you for your visit today, Grace. How did we do?', 'Thank you so much, the team was lovely'],
    earlier: 40,
  },
];
