/*
 * Holds the wording of the GPS panel: labels, explanations, and the messages shown after locating,
 * searching and saving. Each entry lists Polish, English and Ukrainian in that order.
 * BranchGpsSettings and useGpsSettings look entries up by path, and readPosition returns the path
 * of an error text in place of a position. The limits quoted in badLatitude, badLongitude and
 * badRadius repeat the ranges checked in readPosition, so a changed limit has to be changed in
 * both places.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some entries are parts of longer lines. The address, position, allowed and found entries get
 * their colon from the code, while present brings its own. The notFound text is for a search that
 * worked but knew no such place; searchFailed is for a search that broke down, and otherWays then
 * stays on the panel as advice. The Polish otherWays quotes the label of the locate button word
 * for word, so the two have to be renamed together. Several texts likewise name the "Basics" tab,
 * where the address is entered.
 */
export default {
  branchGps: {
    title: ['Lokalizacja GPS Lokalu', 'GPS position of the branch', 'GPS-розташування філії'],
    description: [
      'Ustaw współrzędne GPS lokalu. Według nich system sprawdza, czy pracownik jest na miejscu, gdy rejestruje przyjście i wyjście przez NFC.',
      'Set the branch’s GPS coordinates. They are used to check that employees are on site when they clock in or out with NFC.',
      'Вкажіть GPS-координати філії. За ними система перевіряє, чи працівник на місці, коли він реєструє прихід і вихід через NFC.',
    ],
    howItWorks: [
      'Jak to działa: „Lokalizacja przy rejestracji NFC” włącza się w uprawnieniach pracownika. Od tej chwili dalej od lokalu, niż pozwala promień poniżej, nie zarejestruje on czasu pracy.',
      'How it works: for employees who must clock in on site, each scan of an NFC card or tag checks that they are within the radius below. Outside it, they can’t clock in or out.',
      'Як це працює: якщо працівник має реєструвати час на місці, система за кожного дотику картки або брелока NFC перевіряє, чи він перебуває в межах радіуса нижче. Далі від філії зареєструвати час не вдасться.',
    ],
    coordinates: ['Współrzędne GPS', 'GPS coordinates', 'GPS-координати'],
    latitude: ['Szerokość geograficzna (Latitude)', 'Latitude', 'Широта (Latitude)'],
    longitude: ['Długość geograficzna (Longitude)', 'Longitude', 'Довгота (Longitude)'],
    radius: ['Promień dozwolonego obszaru (metry)', 'Allowed radius (meters)', 'Дозволений радіус (метри)'],
    radiusHelp: [
      'Pracownik musi być w tym promieniu od współrzędnych',
      'How close an employee has to be',
      'Працівник має бути в цьому радіусі від координат',
    ],
    locate: ['Pobierz moją lokalizację', 'Use my location', 'Узяти моє розташування'],
    located: ['Pobrano aktualną lokalizację', 'Location set', 'Поточне розташування отримано'],
    onMap: ['Zobacz na mapie', 'Show on the map', 'Показати на карті'],
    fromAddress: [
      'Pobierz współrzędne z adresu lokalu',
      'Get the coordinates from the address',
      'Узяти координати з адреси філії',
    ],
    searchHelp: [
      'System wyszuka współrzędne GPS na podstawie adresu podanego w części „Podstawowe”',
      'The system finds the coordinates by the address on the tab "Basics"',
      'Система знайде координати за адресою з вкладки «Основне»',
    ],
    address: ['Adres', 'Address', 'Адреса'],
    searchAddress: [
      'Wyszukaj współrzędne dla tego adresu',
      'Find the coordinates of this address',
      'Знайти координати цієї адреси',
    ],
    noAddress: [
      'Brak adresu lokalu. Uzupełnij adres w części „Podstawowe”, aby móc automatycznie pobrać współrzędne GPS.',
      'The branch has no address. Enter it on the tab "Basics" to find the coordinates by it.',
      'Філія не має адреси. Додайте її на вкладці «Основне», щоб знайти координати автоматично.',
    ],
    completeAddress: [
      'Uzupełnij adres lokalu w części „Podstawowe”',
      'Complete the address on the tab "Basics"',
      'Доповніть адресу філії на вкладці «Основне»',
    ],
    found: ['Znaleziono', 'Found', 'Знайдено'],
    notFound: [
      'Nie znaleziono lokalizacji dla podanego adresu. Sprawdź poprawność adresu.',
      'No place was found for this address. Check that it’s correct.',
      'За цією адресою нічого не знайдено. Перевірте, чи вона правильна.',
    ],
    searchFailed: ['Błąd podczas geokodowania adresu', 'The address search failed', 'Помилка під час пошуку адреси'],
    otherWays: [
      'Wyszukiwarka adresów nie odpowiada. Będąc w lokalu, użyj „Pobierz moją lokalizację” albo wpisz współrzędne z mapy.',
      'The address search does not answer. Take your position while you are in the branch, or type the coordinates from a map.',
      'Пошук адрес не відповідає. Перебуваючи у філії, візьміть своє розташування або введіть координати з карти.',
    ],
    present: ['Aktualne ustawienia:', 'Current settings:', 'Поточні налаштування:'],
    position: ['Pozycja', 'Position', 'Позиція'],
    allowed: ['Dozwolony promień', 'Allowed radius', 'Дозволений радіус'],
    notSet: [
      'Współrzędne GPS nie są ustawione. System nie sprawdzi, czy pracownicy tego lokalu są na miejscu.',
      'The GPS coordinates are not set. The position of employees cannot be checked for this branch.',
      'GPS-координати не вказано. Перевірити розташування працівників для цієї філії неможливо.',
    ],
    badLatitude: [
      'Szerokość geograficzna musi być w zakresie od -90 do 90',
      'The latitude must lie between -90 and 90',
      'Широта має бути в межах від -90 до 90',
    ],
    badLongitude: [
      'Długość geograficzna musi być w zakresie od -180 do 180',
      'The longitude must lie between -180 and 180',
      'Довгота має бути в межах від -180 до 180',
    ],
    badRadius: [
      'Promień musi być w zakresie od 1 do 10000 metrów',
      'The radius must lie between 1 and 10000 meters',
      'Радіус має бути в межах від 1 до 10000 метрів',
    ],
    save: ['Zapisz ustawienia GPS', 'Save the GPS settings', 'Зберегти налаштування GPS'],
    saved: ['Ustawienia GPS zostały zapisane', 'The GPS settings have been saved', 'Налаштування GPS збережено'],
    notSaved: [
      'Błąd zapisu ustawień GPS',
      'The GPS settings could not be saved',
      'Не вдалося зберегти налаштування GPS',
    ],
  },
} satisfies RoomTexts
