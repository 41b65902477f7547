/*
 * Holds the wording of the supplier mappings, shared by the list, the dialog and the hook that
 * saves. Each entry gives Polish, English and Ukrainian, in that order, so a new one has to keep
 * it. Words in double braces are filled in from the values passed to t: {{name}} by the question
 * before deleting, {{error}} by the failure notices.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * With satisfies the object is checked against RoomTexts but keeps its own exact type, keys
 * included. A renamed key must be renamed in the calls of t as well, such as
 * t('ksefMappings.divided').
 */
export default {
  ksefMappings: {
    title: ['Dostawcy', 'Suppliers', 'Постачальники'],
    note: [
      'Faktury tych dostawców trafiają do wybranego lokalu i kategorii.',
      'These suppliers’ invoices go to the branch and category chosen here.',
      'Фактури цих постачальників потрапляють до вибраної філії та категорії.',
    ],
    add: ['Dodaj mapowanie', 'Add a mapping', 'Додати зіставлення'],
    edit: ['Edytuj mapowanie', 'Edit the mapping', 'Редагувати зіставлення'],
    none: ['Nikogo jeszcze nie zapamiętano', 'No suppliers remembered yet', 'Ще нікого не запам’ятовано'],
    noneNote: [
      'Dostawca pojawi się tu, gdy przy jego fakturze zaznaczysz „Zapamiętaj sprzedawcę”.',
      'A supplier appears here once you tick “Remember the seller” at an invoice.',
      'Постачальник з’явиться тут, коли у його фактурі позначите «Запам’ятати продавця».',
    ],
    fromContractors: ['Z kontrahentów', 'From the contractors', 'З контрагентів'],
    name: ['Nazwa', 'Name', 'Назва'],
    noNip: ['NIP jest wymagany: 10 cyfr', 'Enter the NIP: 10 digits', 'NIP обов’язковий: 10 цифр'],
    divided: ['Podział na lokale', 'Split among branches', 'Розподіл на філії'],
    isThere: [
      'Mapowanie dla tego NIP już istnieje w tej integracji',
      'This integration has a mapping for this NIP already',
      'Зіставлення для цього NIP уже є в цій інтеграції',
    ],
    added: ['Mapowanie dodane', 'The mapping was added', 'Зіставлення додано'],
    changed: ['Mapowanie zaktualizowane', 'The mapping was changed', 'Зіставлення оновлено'],
    deleted: ['Mapowanie usunięte', 'The mapping was deleted', 'Зіставлення видалено'],
    saveError: ['Błąd: {{error}}', 'It was not saved: {{error}}', 'Не збережено: {{error}}'],
    deleteError: ['Błąd usuwania: {{error}}', 'It was not deleted: {{error}}', 'Не видалено: {{error}}'],
    deleteQuestion: [
      'Usunąć mapowanie: {{name}}?',
      'Delete the mapping of {{name}}?',
      'Видалити зіставлення: {{name}}?',
    ],
  },
} satisfies RoomTexts
