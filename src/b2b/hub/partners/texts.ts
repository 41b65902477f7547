/*
 * Holds the words for trading partnerships: searching for a company, inviting it, answering or
 * withdrawing an invitation, ending the partnership, and orders between branches of one
 * organization. Each entry is a triple of Polish, English and Ukrainian, so the position in the
 * array decides the language. Code reaches a text by its path, as in t('b2b.invitationSent'), and
 * passes values for the names in double braces. The messages that follow a change are chosen in
 * usePartnershipChanges, so a key renamed here must be renamed there too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Keep three strings in the same order in an entry and the same placeholder names in its three
 * languages: with name given as Piekarnia, partnerAccepted reads 'You now trade with Piekarnia'.
 * The text of invitationAlreadySent names two cases, because the duplicate error that leads to it
 * doesn't tell a running partnership from a waiting invitation. Four keys report the end of a
 * partnership record: internalOff, partnershipEnded, invitationDeclined and invitationWithdrawn.
 * All four are given the name of the partner, but only partnershipEnded prints it. The satisfies
 * clause checks the shape while the export keeps its own exact keys.
 */
export default {
  b2b: {
    addPartner: ['Partnerzy', 'Partners', 'Партнери'],
    findPartner: ['Partnerzy', 'Partners', 'Партнери'],
    partners: ['Współpracujesz z', 'You trade with', 'Ви співпрацюєте з'],
    searchPlaceholder: ['Nazwa firmy albo NIP', 'Company name or NIP', 'Назва компанії або NIP'],
    foundCompanies: ['Znalezione firmy', 'Companies found', 'Знайдені компанії'],
    noOrganizationsFound: [
      'Nie ma innej firmy o tej nazwie. Sprawdź pisownię albo wpisz NIP.',
      'There is no other company of this name. Check the spelling or enter its NIP.',
      'Немає іншої компанії з такою назвою. Перевірте написання або введіть NIP.',
    ],
    isOnYourList: ['Już na Twojej liście', 'On your list already', 'Вже у вашому списку'],
    invite: ['Zaproś', 'Invite', 'Запросити'],
    invitationSent: ['Zaproszenie wysłane', 'Invitation sent', 'Запрошення надіслано'],
    invitationAlreadySent: [
      'Z tą firmą już współpracujesz albo czeka zaproszenie',
      'You trade with this company already, or an invitation is waiting',
      'Ви вже співпрацюєте з цією компанією або запрошення очікує',
    ],
    invitedOn: ['Zaproszenie wysłane {{day}}', 'Invited on {{day}}', 'Запрошено {{day}}'],
    actionsFor: ['Czynności: {{name}}', 'Actions: {{name}}', 'Дії: {{name}}'],

    internalOrders: ['Zamówienia wewnętrzne', 'Internal orders', 'Внутрішні замовлення'],
    internalOffer: [
      'Włącz zamawianie między lokalami Twojej organizacji',
      'Let the branches of your organization order from each other',
      'Увімкніть замовлення між філіями вашої організації',
    ],
    internalActive: ['Zamówienia wewnętrzne są aktywne', 'Internal orders are active', 'Внутрішні замовлення активні'],
    internalOn: [
      'Zamówienia wewnętrzne zostały włączone',
      'Internal orders were switched on',
      'Внутрішні замовлення увімкнено',
    ],
    internalAlreadyOn: [
      'Zamówienia wewnętrzne są już aktywne',
      'Internal orders are active already',
      'Внутрішні замовлення вже активні',
    ],
    internalOff: [
      'Zamówienia wewnętrzne zostały wyłączone',
      'Internal orders were switched off',
      'Внутрішні замовлення вимкнено',
    ],

    invitations: ['Zaproszenia do współpracy', 'Invitations to trade', 'Запрошення до співпраці'],
    invitesYou: ['{{name}} zaprasza do współpracy', '{{name}} invites you to trade', '{{name}} запрошує до співпраці'],
    acceptingMeans: [
      'Po przyjęciu zobaczycie swoje lokale i będziecie mogli u siebie zamawiać.',
      'Once you accept, you see each other’s branches and can order from each other.',
      'Після прийняття ви бачитимете філії одне одного й зможете замовляти.',
    ],
    administratorAccepts: [
      'Odpowiada na nie administrator.',
      'An administrator answers it.',
      'На нього відповідає адміністратор.',
    ],
    acceptInvitation: ['Przyjmij zaproszenie', 'Accept the invitation', 'Прийняти запрошення'],
    declineInvitation: ['Odrzuć', 'Decline', 'Відхилити'],
    partnerAccepted: [
      'Współpracujesz teraz z: {{name}}',
      'You now trade with {{name}}',
      'Тепер ви співпрацюєте з: {{name}}',
    ],
    invitationDeclined: ['Zaproszenie odrzucone', 'Invitation declined', 'Запрошення відхилено'],
    invitationWithdrawn: ['Zaproszenie wycofane', 'Invitation withdrawn', 'Запрошення відкликано'],
    withdrawInvitation: ['Wycofaj zaproszenie', 'Withdraw the invitation', 'Відкликати запрошення'],
    withdrawQuestion: [
      'Wycofać zaproszenie dla: {{name}}?',
      'Withdraw the invitation of {{name}}?',
      'Відкликати запрошення для: {{name}}?',
    ],
    endPartnership: ['Zakończ współpracę', 'End the partnership', 'Завершити співпрацю'],
    endQuestion: [
      'Zakończyć współpracę z: {{name}}?',
      'End the partnership with {{name}}?',
      'Завершити співпрацю з: {{name}}?',
    ],
    endConsequence: [
      'Zamówienia, które jeszcze nie wyjechały, zostaną anulowane. To, co jest w drodze, można jeszcze przyjąć.',
      'Orders that haven’t shipped yet will be canceled. Goods already on the way can still be received.',
      'Замовлення, які ще не виїхали, буде скасовано. Те, що в дорозі, ще можна прийняти.',
    ],
    partnershipEnded: [
      'Współpraca zakończona: {{name}}',
      'Partnership ended: {{name}}',
      'Співпрацю завершено: {{name}}',
    ],
  },
} satisfies RoomTexts
