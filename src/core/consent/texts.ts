import type { RoomTexts } from '@/core/texts'

export default {
  consent: {
    title: ['Szanujemy Twoją prywatność', 'We respect your privacy', 'Ми поважаємо вашу приватність'],
    text: [
      'Używamy plików cookies i podobnych technologii, aby zapewnić prawidłowe działanie serwisu, personalizować treści oraz analizować ruch. Możesz zaakceptować wszystkie cookies lub dostosować swoje preferencje.',
      'We use cookies and similar technologies to make the service work, personalize content and analyze traffic. You can accept all cookies or adjust your preferences.',
      'Ми використовуємо файли cookie та подібні технології, щоб сервіс працював, щоб персоналізувати вміст і аналізувати відвідування. Ви можете прийняти всі cookie або налаштувати їх.',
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
        'Zapamiętują Twoje preferencje (język, motyw, ostatnio wybrane filtry) i zapewniają lepsze doświadczenie użytkownika. Wyłączenie może wpłynąć na komfort korzystania z aplikacji.',
        'Remember your preferences (language, theme, recent filters) and make the application more pleasant to use. Without them it may be less comfortable.',
        'Запам’ятовують ваші налаштування (мову, тему, останні фільтри) і роблять застосунок зручнішим. Без них користуватися ним може бути менш зручно.',
      ],
    },
    analytics: {
      label: ['Analityczne', 'Analytics', 'Аналітичні'],
      text: [
        'Pomagają nam zrozumieć, jak użytkownicy korzystają z serwisu. Zbieramy anonimowe statystyki (Google Analytics) w celu ulepszania naszych usług. Dane są zanonimizowane.',
        'Help us understand how the service is used. We collect anonymous statistics (Google Analytics) to improve it. The data is anonymized.',
        'Допомагають нам зрозуміти, як користуються сервісом. Ми збираємо анонімну статистику (Google Analytics), щоб поліпшувати його. Дані знеособлено.',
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
    refuse: ['Odrzuć opcjonalne', 'Reject optional', 'Відхилити необов’язкові'],
    saveChosen: ['Zapisz wybrane', 'Save selected', 'Зберегти вибрані'],
    acceptAll: ['Akceptuję wszystkie', 'Accept all', 'Приймаю всі'],
    privacyPolicy: ['Polityka Prywatności', 'Privacy Policy', 'Політика конфіденційності'],
    terms: ['Regulamin', 'Terms of Service', 'Умови користування'],
  },
} satisfies RoomTexts
