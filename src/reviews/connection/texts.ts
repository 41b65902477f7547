/*
 * Holds the wording of the connection screens in Polish, English and Ukrainian. Components reach
 * an entry by its dotted path, such as `googleReviews.connections.link`, so renaming a key means
 * changing the callers too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists Polish, English and Ukrainian, in that order. Plural forms are separated by
 * "|": `syncing` has three in Polish and Ukrainian (1 recenzja, 3 recenzje, 5 recenzji) and two in
 * English. Names in double braces are filled in by the caller and must be the same in all
 * languages. Some texts lean on others: `noneHint` quotes the button `signIn`, and `connectAgain`
 * quotes `disconnect`, so they change together. `chosenBranch` takes the place of a branch's name
 * in `chooseFor`, which gives "the branch you chose", so it has to fit that sentence.
 */
export default {
  googleReviews: {
    lastSync: ['Ostatnia synchronizacja', 'Last synchronization', 'Остання синхронізація'],
    sync: ['Synchronizuj', 'Synchronize', 'Синхронізувати'],
    disconnect: ['Rozłącz', 'Disconnect', 'Від’єднати'],
    disconnected: [
      'Lokal rozłączony z Google',
      'The branch is disconnected from Google',
      'Філію від’єднано від Google',
    ],
    unknownBranch: ['Nieznany lokal', 'Unknown branch', 'Невідома філія'],
    syncing: [
      'Synchronizacja w toku... ({{count}} recenzja, tura {{pass}})|Synchronizacja w toku... ({{count}} recenzje, tura {{pass}})|Synchronizacja w toku... ({{count}} recenzji, tura {{pass}})',
      'Synchronizing... ({{count}} review, pass {{pass}})|Synchronizing... ({{count}} reviews, pass {{pass}})',
      'Триває синхронізація... ({{count}} відгук, прохід {{pass}})|Триває синхронізація... ({{count}} відгуки, прохід {{pass}})|Триває синхронізація... ({{count}} відгуків, прохід {{pass}})',
    ],
    syncSuccess: [
      'Synchronizacja zakończona. Pobrane opinie: {{count}}',
      'Synchronized. Reviews read: {{count}}',
      'Синхронізацію завершено. Отримано відгуків: {{count}}',
    ],
    connections: {
      title: [
        'Połączenia Google Business Profile',
        'Google Business Profile connections',
        'З’єднання Google Business Profile',
      ],
      note: [
        'Połącz lokale przez Google OAuth, aby pobierać i odpowiadać na opinie bezpośrednio przez Google API.',
        'Connect branches through Google OAuth to read and answer reviews directly through the Google API.',
        'З’єднайте філії через Google OAuth, щоб отримувати відгуки й відповідати на них безпосередньо через Google API.',
      ],
      addNew: ['Dodaj nowe połączenie', 'Add a connection', 'Додати з’єднання'],
      chooseBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
      signIn: ['Zaloguj przez Google', 'Sign in with Google', 'Увійти через Google'],
      waiting: [
        'Oczekiwanie na autoryzację Google...',
        'Waiting for Google’s authorization...',
        'Очікування на авторизацію Google...',
      ],
      consentHint: [
        'Otworzy się okno logowania Google — zaloguj się kontem, które ma dostęp do Google Business Profile.',
        'A Google sign-in window will open. Use an account that has access to the Google Business Profile.',
        'Відкриється вікно входу Google. Увійдіть з акаунтом, який має доступ до Google Business Profile.',
      ],
      allConnected: ['Wszystkie lokale są już połączone.', 'All branches are connected.', 'Усі філії вже з’єднано.'],
      none: [
        'Brak połączeń Google Business Profile',
        'No Google Business Profile connections',
        'Немає з’єднань Google Business Profile',
      ],
      noneHint: [
        'Wybierz lokal powyżej i kliknij „Zaloguj przez Google”.',
        'Choose a branch above and press "Sign in with Google".',
        'Виберіть філію вище й натисніть «Увійти через Google».',
      ],
      connected: ['Połączono', 'Connected', 'З’єднано'],
      tokenExpired: ['Token wygasł', 'Consent expired', 'Термін дії токена минув'],
      error: ['Błąd', 'Error', 'Помилка'],
      notLinked: [
        'Brak powiązanej lokalizacji Google Business.',
        'No Google Business location is linked.',
        'Немає пов’язаної локації Google Business.',
      ],
      otherAccount: [
        'Rozłącz i zaloguj się kontem Google, które zarządza lokalami w Google Business Profile.',
        'Disconnect and sign in with the Google account that manages the branches in Google Business Profile.',
        'Від’єднайте й увійдіть з акаунтом Google, який керує філіями в Google Business Profile.',
      ],
      connectAgain: [
        'Token OAuth wygasł. Połącz ponownie przez Google: kliknij „Rozłącz”, a potem zaloguj się jeszcze raz. Opinie i reguły odpowiedzi zostają.',
        'The OAuth consent has expired. Connect again through Google: press "Disconnect", then sign in once more. Reviews and reply rules stay.',
        'Термін дії токена OAuth минув. З’єднайте ще раз через Google: натисніть «Від’єднати», а потім увійдіть знову. Відгуки й правила відповідей залишаться.',
      ],
      chooseLocation: ['Wybierz lokalizację', 'Choose a location', 'Вибрати локацію'],
      chooseTitle: [
        'Wybierz lokalizację Google Business',
        'Choose a Google Business location',
        'Виберіть локацію Google Business',
      ],
      loadingLocations: ['Pobieranie lokalizacji...', 'Loading locations...', 'Завантаження локацій...'],
      chooseFor: [
        'Wybierz lokalizację Google, którą chcesz połączyć z lokalem {{branch}}',
        'Choose the Google location to link to the branch {{branch}}',
        'Виберіть локацію Google, яку слід пов’язати з філією {{branch}}',
      ],
      chosenBranch: ['wybranym', 'you chose', 'яку ви обрали'],
      nothingToChoose: ['Brak lokalizacji do wyboru.', 'There is no location to choose.', 'Немає з чого вибирати.'],
      link: ['Połącz lokalizację', 'Link the location', 'Пов’язати локацію'],
      linked: [
        'Lokalizacja połączona! Rozpoczynam synchronizację opinii...',
        'The location is linked. Reading its reviews...',
        'Локацію пов’язано. Починаю синхронізацію відгуків...',
      ],
      noAccounts: [
        'To konto Google nie ma żadnych Business Profile. Zaloguj się kontem, które zarządza lokalami w Google Business.',
        'This Google account has no Business Profile. Sign in with the account that manages the branches in Google Business.',
        'Цей акаунт Google не має жодного Business Profile. Увійдіть з акаунтом, який керує філіями в Google Business.',
      ],
      noLocations: [
        'Konto Google Business nie ma żadnych lokalizacji.',
        'The Google Business account has no locations.',
        'Акаунт Google Business не має жодної локації.',
      ],
      consentGiven: [
        'Połączono z Google Business Profile!',
        'Connected to Google Business Profile.',
        'З’єднано з Google Business Profile.',
      ],
      consentFailed: ['Błąd OAuth', 'OAuth failed', 'Помилка OAuth'],
      noAddress: ['Brak URL autoryzacji', 'There is no authorization address', 'Немає адреси авторизації'],
      notStarted: [
        'Nie udało się uruchomić autoryzacji',
        'The authorization could not be started',
        'Не вдалося розпочати авторизацію',
      ],
      consentError: ['Błąd autoryzacji', 'The authorization failed', 'Помилка авторизації'],
      consentDone: ['Połączono z Google!', 'Connected to Google', 'З’єднано з Google'],
      closing: ['Zamykanie okna...', 'Closing the window...', 'Вікно закривається...'],
    },
  },
} satisfies RoomTexts
