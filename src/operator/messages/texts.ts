/*
 * Gives the words of the messages tab and its drawer, each as a triple in the order Polish,
 * English, Ukrainian. The components look them up by a dotted path, and some paths are put
 * together at run time: operator.messages.kind with the kind of the message,
 * operator.messages.field with a name from MESSAGE_FIELDS. A new kind or field therefore needs an
 * entry here under exactly its own name.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Checked with satisfies, the object has to fit RoomTexts and yet keeps its exact keys in its
 * type, which an annotation would widen. Two of the texts make promises about data: noneText says
 * that messages go after a year, removeText that the email remains. Whoever changes that behaviour
 * has to change them in all three languages.
 */
export default {
  operator: {
    messages: {
      tab: ['Wiadomości', 'Messages', 'Повідомлення'],
      none: ['Nikt jeszcze nie napisał', 'No messages yet', 'Ніхто ще не написав'],
      noneText: [
        'Tu trafia to, co piszą odwiedzający stronę, i wiadomość o każdej nowej firmie. Po roku znika.',
        'What visitors of the website write arrives here, and word of each new company. After a year it is deleted.',
        'Сюди надходить те, що пишуть відвідувачі сайту, і звістка про кожну нову компанію. Через рік це зникає.',
      ],
      from: ['Od kogo', 'From', 'Від кого'],
      about: ['O czym', 'About', 'Про що'],
      when: ['Kiedy', 'When', 'Коли'],
      nobody: ['Bez adresu', 'No address', 'Без адреси'],
      talk: ['Rozmowa na czacie', 'The chat', 'Розмова в чаті'],
      remove: ['Usuń wiadomość', 'Delete message', 'Видалити повідомлення'],
      removeText: [
        'Zniknie na dobre. W poczcie e-mail zostaje, dopóki jej tam nie usuniesz.',
        'It will be permanently deleted here. It stays in your email until you delete it there.',
        'Воно зникне назавжди. В електронній пошті воно залишиться, доки ви його там не видалите.',
      ],
      kind: {
        contact: ['Formularz kontaktowy', 'Contact form', 'Контактна форма'],
        lead: ['Prośba o kontakt', 'Asks to be contacted', 'Прохання зв’язатися'],
        chat: ['Pytanie z czatu', 'Question from the chat', 'Запитання з чату'],
        company: ['Nowa firma', 'New company', 'Нова компанія'],
      },
      field: {
        name: ['Imię i nazwisko', 'Name', 'Ім’я та прізвище'],
        email: ['E-mail', 'Email', 'E-mail'],
        phone: ['Telefon', 'Phone', 'Телефон'],
        company: ['Firma', 'Company', 'Компанія'],
        subject: ['Temat', 'Subject', 'Тема'],
        message: ['Wiadomość', 'Message', 'Повідомлення'],
        business_type: ['Typ lokalu', 'Type of place', 'Тип бізнесу'],
        location_count: ['Ile lokali', 'Branches', 'Скільки філій'],
        pain_point: ['Co najbardziej boli', 'Biggest problem', 'Що найбільше болить'],
        source: ['Skąd trafił na stronę', 'How the site was found', 'Звідки прийшов на сайт'],
        nip: ['NIP', 'NIP', 'NIP'],
        regon: ['REGON', 'REGON', 'REGON'],
        address: ['Adres', 'Address', 'Адреса'],
        plan: ['Wybrany pakiet', 'Chosen package', 'Вибраний пакет'],
        referral_code: ['Kod partnera', 'Partner code', 'Код партнера'],
      },
    },
  },
} satisfies RoomTexts
