import type { RoomTexts } from '@/core/texts'

export default {
  haccp: {
    bleboxIntegration: ['Termometr WiFi', 'WiFi thermometer', 'WiFi-термометр'],
    noSensor: ['brak', 'none', 'немає'],
    bleboxDesc: [
      'Termometr BleBox sam wysyła temperaturę, nikt nie musi jej wpisywać.',
      'A BleBox thermometer sends the temperature by itself, so nobody has to enter it.',
      'Термометр BleBox сам надсилає температуру, її не треба вносити.',
    ],
    bleboxDeviceId: ['Identyfikator termometru', "The thermometer's identifier", 'Ідентифікатор термометра'],
    bleboxDeviceIdHelp: [
      'Znajdziesz w aplikacji BleBox → Details → Device identifier',
      'In the BleBox application → Details → Device identifier',
      'У застосунку BleBox → Details → Device identifier',
    ],
    sensorTaken: [
      'Ten termometr wysyła już temperaturę innego urządzenia. Sprawdź identyfikator.',
      'This thermometer already sends the temperature of another device. Check the identifier.',
      'Цей термометр уже надсилає температуру іншого обладнання. Перевірте ідентифікатор.',
    ],
    readingFrequency: ['Częstotliwość odczytów', 'How often readings are kept', 'Частота вимірів'],
    everyHours: [
      'Co # godzinę|Co # godziny|Co # godzin',
      'Every # hour|Every # hours',
      'Кожну # годину|Кожні # години|Кожні # годин',
    ],
    frequencyDesc: [
      'System zignoruje odczyty przychodzące częściej niż ustalony limit, co pozwala zaoszczędzić miejsce w bazie.',
      'Readings that come more often than this are not kept.',
      'Виміри, що надходять частіше, не зберігаються.',
    ],
    webhookSaveToGenerate: [
      'Zapisz urządzenie, aby wygenerować link Webhook.',
      'Save the device to get its address.',
      'Збережіть обладнання, щоб отримати адресу.',
    ],
    copyAddress: ['Kopiuj adres', 'Copy the address', 'Копіювати адресу'],
    webhookCopied: ['Adres skopiowany', 'The address is copied', 'Адресу скопійовано'],
  },
} satisfies RoomTexts
