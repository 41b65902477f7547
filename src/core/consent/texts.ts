/*
 * Holds the wording for asking a visitor's consent to cookies and for changing it later. Each text
 * is a triple in a fixed order, Polish, English, Ukrainian, and as position alone tells the
 * language, a swapped string would turn up in the wrong one. Four kinds of cookies bring a label
 * and an explanation each; analytics and marketing match the two choices by which `stopRefused`
 * silences the trackers. The explanations state what the program does and name Google Analytics
 * and Meta Pixel, so a change to what is loaded or stored calls for a change here too, in three
 * languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `more` and `inPrivacyPolicy` read as one sentence when joined, so the second stands in the case
 * that Polish and Ukrainian grammar needs: "Polityce Prywatności" after "w naszej", against
 * "Polityka Prywatności" in `privacyPolicy`, which is the name on its own. In English the two are
 * the same words and look like a duplicate, but merging them would spoil the other languages. The
 * text on functional cookies says that none are kept at present, which stops being true once one
 * is added. `satisfies` checks the shape against RoomTexts while the export keeps its own exact
 * keys.
 */
export default {
  consent: {
    title: ['Szanujemy Twoją prywatność', 'We respect your privacy', 'Ми поважаємо вашу приватність'],
    text: [
      'Używamy plików cookies i podobnych technologii, aby zapewnić prawidłowe działanie serwisu, a za Twoją zgodą także liczyć odwiedziny i mierzyć reklamy. Możesz zaakceptować wszystkie cookies lub dostosować swoje preferencje.',
      'We use cookies and similar technologies to make the service work and, if you agree, to count visits and measure ads. You can accept all cookies or adjust your preferences.',
      'Ми використовуємо файли cookie та подібні технології, щоб сервіс працював, а за вашою згодою — також щоб рахувати відвідування й вимірювати рекламу. Ви можете прийняти всі cookie або налаштувати їх.',
    ],
    showDetails: ['Dostosuj preferencje', 'Adjust preferences', 'Налаштувати'],
    hideDetails: ['Ukryj szczegóły', 'Hide details', 'Сховати подробиці'],
    alwaysOn: ['Zawsze aktywne', 'Always active', 'Завжди активні'],
    necessary: {
      label: ['Niezbędne', 'Necessary', 'Необхідні'],
      text: [
        'Wymagane do działania podstawowych funkcji serwisu: logowanie, sesja użytkownika, bezpieczeństwo. Bez nich serwis nie będzie działał prawidłowo.',
        'Required for the basic functions of the service: signing in, your session, security. Without them the service will not work properly.',
        'Потрібні для основних функцій сервісу: вхід, сеанс користувача, безпека. Без них сервіс не працюватиме належно.',
      ],
    },
    functional: {
      label: ['Funkcjonalne', 'Functional', 'Функціональні'],
      text: [
        'Służą wygodzie. Teraz żadnych nie zapisujemy: język i ostatnie wybory należą do niezbędnych.',
        'Make the service more comfortable. We keep none at present: your language and recent choices are among the necessary ones.',
        'Для зручності. Зараз ми таких не зберігаємо: мова й останні вибори належать до необхідних.',
      ],
    },
    analytics: {
      label: ['Analityczne', 'Analytics', 'Аналітичні'],
      text: [
        'Pomagają nam zrozumieć, jak użytkownicy korzystają z serwisu. Google Analytics dostaje adresy otwartych stron, adres IP, dane przeglądarki i numer, po którym rozpoznaje ją następnym razem.',
        'Help us understand how the service is used. Google Analytics gets the addresses of the pages you open, your IP address, data about your browser and a number by which it recognizes it next time.',
        'Допомагають нам зрозуміти, як користуються сервісом. Google Analytics отримує адреси відкритих сторінок, IP-адресу, дані браузера та номер, за яким упізнає його наступного разу.',
      ],
    },
    marketing: {
      label: ['Marketingowe', 'Marketing', 'Маркетингові'],
      text: [
        'Służą do wyświetlania spersonalizowanych reklam (Meta Pixel) oraz mierzenia skuteczności kampanii marketingowych. Mogą śledzić Twoją aktywność na innych stronach.',
        'Used to show personalized ads (Meta Pixel) and to measure campaigns. They may track your activity on other sites.',
        'Служать для показу персоналізованої реклами (Meta Pixel) і вимірювання кампаній. Можуть відстежувати вашу активність на інших сайтах.',
      ],
    },
    more: ['Więcej informacji znajdziesz w naszej', 'Read more in our', 'Докладніше — у нашій'],
    inPrivacyPolicy: ['Polityce Prywatności', 'Privacy Policy', 'Політиці конфіденційності'],
    settings: ['Ustawienia plików cookie', 'Cookie settings', 'Налаштування cookie'],
    settingsText: [
      'Zgodę na pomiar odwiedzin i reklam zmienisz w każdej chwili.',
      'You can change at any time whether visits and ads may be measured.',
      'Згоду на вимірювання відвідувань і реклами можна змінити будь-коли.',
    ],
    change: ['Zmień', 'Change', 'Змінити'],
    refuse: ['Odrzuć opcjonalne', 'Reject optional', 'Відхилити необов’язкові'],
    saveChosen: ['Zapisz wybrane', 'Save selected', 'Зберегти вибрані'],
    acceptAll: ['Akceptuję wszystkie', 'Accept all', 'Приймаю всі'],
    privacyPolicy: ['Polityka Prywatności', 'Privacy Policy', 'Політика конфіденційності'],
    terms: ['Regulamin', 'Terms of Service', 'Умови користування'],
  },
} satisfies RoomTexts
