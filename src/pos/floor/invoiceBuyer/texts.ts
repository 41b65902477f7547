/*
 * Supplies the wording for picking a company and for the notices after a register lookup, each
 * text in Polish, English and Ukrainian order. The picker takes its labels and hints from here,
 * and the register mutation its messages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * After an empty search the hint depends on the typed text: with a NIP in it noContractorFound is
 * shown beside the fetch button, without one enterValidNipForGus. The text of gusError is followed
 * by a colon and the reason, so it carries no full stop.
 */
export default {
  pos: {
    selectContractor: ['Wybierz firmę', 'Choose a company', 'Виберіть фірму'],
    searchContractorPlaceholder: ['NIP albo nazwa firmy', 'NIP or company name', 'NIP або назва фірми'],
    noContractorFound: ['Nie ma takiej firmy na liście.', 'Company not found.', 'Такої фірми немає у списку.'],
    noLookupNow: [
      'Bez połączenia z serwerem nie można teraz wyszukać firm.',
      'Companies cannot be looked up now: the server does not answer.',
      'Зараз не можна шукати фірми: сервер не відповідає.',
    ],
    fetchFromGus: ['Pobierz z rejestru', 'Get from the register', 'Завантажити з реєстру'],
    fetchingFromGus: ['Pobieram…', 'Fetching…', 'Завантажую…'],
    enterValidNipForGus: [
      'Wpisz 10 cyfr NIP, a pobierzemy dane firmy.',
      'Enter the 10-digit NIP to get the company’s details.',
      'Введіть 10 цифр NIP, і ми завантажимо дані фірми.',
    ],
    clearContractor: ['Usuń firmę', 'Remove the company', 'Прибрати фірму'],
    invalidNip: ['NIP ma 10 cyfr', 'A NIP has 10 digits', 'NIP має 10 цифр'],
    contractorExists: ['Ta firma jest już na liście', 'This company is on the list already', 'Ця фірма вже є у списку'],
    gusError: ['Nie udało się pobrać danych', 'The data could not be fetched', 'Не вдалося завантажити дані'],
    gusNotFound: ['Rejestr nie zna tej firmy', 'This company is not in the register', 'Цієї фірми немає в реєстрі'],
    contractorAdded: ['Firma dodana', 'Company added', 'Фірму додано'],
  },
} satisfies RoomTexts
