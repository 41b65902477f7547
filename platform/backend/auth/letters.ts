/*
 * Holds the wording of the account e-mails in each language and puts one together on request. A
 * caller names the kind of letter and the language, and adds the address of a link or a sign-in
 * code; the result is a Letter for writeLetter to turn into a mail. The texts are constants and
 * nothing is sent from here. Deadlines and promises in them describe what links.ts and other code
 * do, so a change there has to be repeated here in every language.
 */
import type { Language, Letter } from '../mail/letter'

/**
 * What differs from letter to letter. The button is only its label here, because the address
 * behind it is known when the letter is sent; a letter without a button leaves it out. Paragraphs
 * start in lower case where they carry on the sentence that the greeting opens with a comma.
 */
type Texts = Omit<Letter, 'language' | 'button' | 'code'> & { button?: string }
/**
 * A Record, so the compiler demands a text for each language and letter() needs no fallback. A
 * language added to Language does not compile until every letter has it.
 */
type InEveryLanguage = Record<Language, Texts>

/**
 * Goes out for links of purpose "signup". The 3 hours stand in two more places: hours.signup in
 * links.ts, which ends the link, and removeUnconfirmed, which deletes the account. Change all of
 * them together.
 */
const confirmation: InEveryLanguage = {
  pl: {
    subject: 'Potwierdź swój adres e-mail',
    greeting: 'Dzień dobry,',
    paragraphs: ['założono konto w Kelmorze na ten adres. Potwierdź go, a konto będzie gotowe do pracy.'],
    button: 'Potwierdź adres e-mail',
    note: 'Link działa przez 3 godziny. Potem niepotwierdzone konto jest usuwane. Jeśli to nie Ty zakładasz konto, nic nie rób.',
  },
  en: {
    subject: 'Confirm your e-mail address',
    greeting: 'Hello,',
    paragraphs: ['a Kelmora account was created for this address. Confirm it and the account is ready to use.'],
    button: 'Confirm e-mail address',
    note: 'The link works for 3 hours. After that an unconfirmed account is deleted. If you did not create it, do nothing.',
  },
  uk: {
    subject: 'Підтвердьте свою електронну адресу',
    greeting: 'Добрий день,',
    paragraphs: ['для цієї адреси створено обліковий запис у Kelmora. Підтвердьте її, і запис буде готовий до роботи.'],
    button: 'Підтвердити адресу',
    note: 'Посилання діє 3 години. Потім непідтверджений запис видаляється. Якщо його створили не ви, нічого не робіть.',
  },
}

/**
 * States no deadline, as its button leads to the sign-in page and not to a link that lapses. It
 * promises that the account has not changed, so whoever sends it must have left the account alone.
 */
const alreadyRegistered: InEveryLanguage = {
  pl: {
    subject: 'Masz już konto w Kelmorze',
    greeting: 'Dzień dobry,',
    paragraphs: [
      'ktoś próbował założyć konto na ten adres, ale konto już istnieje. Zaloguj się, a jeśli nie pamiętasz hasła, ustaw nowe na stronie logowania.',
    ],
    button: 'Przejdź do logowania',
    note: 'Jeśli to nie Ty, nic nie rób. Twoje konto się nie zmieniło.',
  },
  en: {
    subject: 'You already have a Kelmora account',
    greeting: 'Hello,',
    paragraphs: [
      'somebody tried to create an account for this address, but there is one already. Sign in, or set a new password on the sign-in page if you do not remember yours.',
    ],
    button: 'Go to sign-in',
    note: 'If it was not you, do nothing. Your account has not changed.',
  },
  uk: {
    subject: 'У вас уже є обліковий запис у Kelmora',
    greeting: 'Добрий день,',
    paragraphs: [
      'хтось намагався створити обліковий запис для цієї адреси, але він уже існує. Увійдіть або встановіть новий пароль на сторінці входу, якщо не пам’ятаєте свого.',
    ],
    button: 'Перейти до входу',
    note: 'Якщо це були не ви, нічого не робіть. Ваш обліковий запис не змінився.',
  },
}

/** For a guest of the loyalty application who opens a company. */
const company: InEveryLanguage = {
  pl: {
    subject: 'Potwierdź założenie firmy w Kelmorze',
    greeting: 'Dzień dobry,',
    paragraphs: [
      'masz już w Kelmorze konto gościa, a teraz zakładasz na nim firmę. Potwierdź to, a firma będzie gotowa do pracy. Logujesz się dotychczasowym hasłem; nowe ustawisz na stronie logowania.',
    ],
    button: 'Załóż firmę',
    note: 'Link działa przez 3 godziny. Jeśli to nie Ty, nic nie rób. Twoje konto się nie zmieniło.',
  },
  en: {
    subject: 'Confirm your company in Kelmora',
    greeting: 'Hello,',
    paragraphs: [
      'you have an account in Kelmora as a guest, and now you open a company with it. Confirm this and the company is ready to use. You sign in with the password you have; the sign-in page sets a new one.',
    ],
    button: 'Open the company',
    note: 'The link works for 3 hours. If this was not you, do nothing. Your account has not changed.',
  },
  uk: {
    subject: 'Підтвердьте створення компанії в Kelmora',
    greeting: 'Добрий день,',
    paragraphs: [
      'у вас уже є обліковий запис гостя в Kelmora, а тепер ви створюєте з ним компанію. Підтвердьте це, і компанія буде готова до роботи. Входьте з теперішнім паролем; новий можна встановити на сторінці входу.',
    ],
    button: 'Створити компанію',
    note: 'Посилання діє 3 години. Якщо це не ви, нічого не робіть. Ваш обліковий запис не змінився.',
  },
}

/**
 * For an address that already has an account. The wish waits in the link's row, and openLink calls
 * becomePartner only when the link is opened, so doing nothing does leave the account as it was.
 * Three hours is right for a link of purpose "signup" or "email"; one of purpose "recovery" would
 * end after one.
 */
const partner: InEveryLanguage = {
  pl: {
    subject: 'Potwierdź zgłoszenie do programu partnerskiego',
    greeting: 'Dzień dobry,',
    paragraphs: [
      'zgłoszono Cię do programu partnerskiego Kelmory. Masz już konto na ten adres: potwierdź, a dołączymy do niego zgłoszenie. Hasło się nie zmienia.',
    ],
    button: 'Chcę zostać partnerem',
    note: 'Link działa przez 3 godziny. Jeśli to nie Ty, nic nie rób. Twoje konto się nie zmieniło.',
  },
  en: {
    subject: 'Confirm your application to the partner programme',
    greeting: 'Hello,',
    paragraphs: [
      'you were signed up for the Kelmora partner programme. There is already an account for this address: confirm, and the application is added to it. Your password stays the same.',
    ],
    button: 'Become a partner',
    note: 'The link works for 3 hours. If it was not you, do nothing. Your account has not changed.',
  },
  uk: {
    subject: 'Підтвердьте заявку до партнерської програми',
    greeting: 'Добрий день,',
    paragraphs: [
      'вас зареєстровано в партнерській програмі Kelmora. Для цієї адреси вже є обліковий запис: підтвердьте, і заявку буде додано до нього. Пароль не зміниться.',
    ],
    button: 'Стати партнером',
    note: 'Посилання діє 3 години. Якщо це були не ви, нічого не робіть. Ваш обліковий запис не змінився.',
  },
}

/**
 * mailRecovery sends this to confirmed addresses only; an unconfirmed one gets the confirmation
 * instead. One hour is hours.recovery, and "only once" holds because openLink deletes the row as
 * it reads it. Opening the link signs the person in and leaves the old password in force until
 * another is set.
 */
const recovery: InEveryLanguage = {
  pl: {
    subject: 'Ustaw nowe hasło',
    greeting: 'Dzień dobry,',
    paragraphs: ['poproszono o nowe hasło do Twojego konta w Kelmorze.'],
    button: 'Ustaw nowe hasło',
    note: 'Link działa przez godzinę i tylko raz. Jeśli to nie Ty o niego prosisz, nic nie rób: dotychczasowe hasło działa dalej.',
  },
  en: {
    subject: 'Set a new password',
    greeting: 'Hello,',
    paragraphs: ['a new password was requested for your Kelmora account.'],
    button: 'Set a new password',
    note: 'The link works for one hour and only once. If you did not ask for it, do nothing: your present password still works.',
  },
  uk: {
    subject: 'Встановіть новий пароль',
    greeting: 'Добрий день,',
    paragraphs: ['надійшов запит на новий пароль до вашого облікового запису в Kelmora.'],
    button: 'Встановити новий пароль',
    note: 'Посилання діє одну годину й лише один раз. Якщо це були не ви, нічого не робіть: теперішній пароль працює далі.',
  },
}

/**
 * Sent to the new address, not to the present one, since it is the new one that has to be proven.
 * The account keeps its old address until openLink calls changeEmail, and opening this link signs
 * nobody in.
 */
const newEmail: InEveryLanguage = {
  pl: {
    subject: 'Potwierdź nowy adres e-mail',
    greeting: 'Dzień dobry,',
    paragraphs: ['ten adres ma od teraz służyć do logowania w Kelmorze. Potwierdź go, a zmiana zacznie działać.'],
    button: 'Potwierdź nowy adres',
    note: 'Link działa przez 3 godziny. Jeśli to nie Ty zmieniasz adres, nic nie rób.',
  },
  en: {
    subject: 'Confirm your new e-mail address',
    greeting: 'Hello,',
    paragraphs: ['this address is to be used for signing in to Kelmora from now on. Confirm it to make the change.'],
    button: 'Confirm new address',
    note: 'The link works for 3 hours. If you are not changing your address, do nothing.',
  },
  uk: {
    subject: 'Підтвердьте нову електронну адресу',
    greeting: 'Добрий день,',
    paragraphs: [
      'цю адресу відтепер використовуватимуть для входу в Kelmora. Підтвердьте її, щоб зміна набула чинності.',
    ],
    button: 'Підтвердити нову адресу',
    note: 'Посилання діє 3 години. Якщо ви не змінюєте адресу, нічого не робіть.',
  },
}

/**
 * The one letter without a button: the code is to be typed in, and letter() takes it from its
 * caller. The note warns that somebody knows the password, so it fits only a code sent after the
 * password was accepted. The 30 minutes are mere text, to be kept equal to the code's real
 * lifetime.
 */
const signInCode: InEveryLanguage = {
  pl: {
    subject: 'Kod do logowania',
    greeting: 'Dzień dobry,',
    paragraphs: ['oto Twój kod do logowania w Kelmorze:'],
    note: 'Kod jest ważny przez 30 minut. Nie podawaj go nikomu. Jeśli to nie Ty się logujesz, ktoś zna Twoje hasło: zmień je.',
  },
  en: {
    subject: 'Your sign-in code',
    greeting: 'Hello,',
    paragraphs: ['here is your code for signing in to Kelmora:'],
    note: 'The code is valid for 30 minutes. Do not give it to anybody. If you are not signing in, somebody knows your password: change it.',
  },
  uk: {
    subject: 'Код для входу',
    greeting: 'Добрий день,',
    paragraphs: ['ось ваш код для входу в Kelmora:'],
    note: 'Код дійсний 30 хвилин. Нікому його не повідомляйте. Якщо ви зараз не входите, хтось знає ваш пароль: змініть його.',
  },
}

/**
 * The keys are the kinds that letter() accepts. letterOf in links.ts names some of them, "email"
 * becoming "newEmail" for example, so renaming a key here stops the compiler there.
 */
const letters = { confirmation, alreadyRegistered, company, partner, recovery, newEmail, signInCode }

/**
 * Joins the fixed texts with what belongs to this one mail. A link letter needs an address and a
 * code letter a code; the types do not demand either, so the caller has to give the right one.
 */
export function letter(
  kind: keyof typeof letters,
  language: Language,
  more: { address?: string; code?: string },
): Letter {
  const { button, ...texts } = letters[kind][language]
  // A button needs both a label and an address. With { address } "recovery" gets { text, address
  // }; with { code } "signInCode" gets the code and an undefined button. A link letter called
  // without an address also loses its button, and the compiler says nothing.
  return {
    ...texts,
    language,
    code: more.code,
    button: button && more.address ? { text: button, address: more.address } : undefined,
  }
}
