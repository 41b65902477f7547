/*
 * Holds the words for linking a WiFi thermometer to a device, in Polish, English and Ukrainian in
 * that order. SensorFields uses the entries about the identifier and the reading interval, and
 * SensorSetup the instruction. The sensorStep entries are found by a key put together from a
 * step's name, so a search for the full key does not lead to the component. Their order on screen
 * comes from stepsBefore and not from the order here; sensorStepName stands apart because it
 * follows the address.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some strings carry marks that code reads. Double asterisks in the steps are handled by inBold,
 * so they have to stay in pairs. In everyHours, # is the place of the number and | parts the
 * plural forms: three in Polish and Ukrainian, two in English; 120 minutes arrive there as 2. The
 * step for the interval makes the thermometer send every 5 minutes, twelve times within the
 * shortest reading interval of 60, which is why frequencyDesc says that more frequent readings are
 * not kept.
 */
export default {
  haccp: {
    bleboxIntegration: ['Termometr WiFi', 'WiFi thermometer', 'WiFi-термометр'],
    noSensor: ['brak', 'none', 'немає'],
    bleboxDesc: [
      'Termometr BleBox sam wysyła temperaturę, nikt nie musi jej wpisywać.',
      'A BleBox thermometer sends the temperature automatically, so nobody has to enter it.',
      'Термометр BleBox сам надсилає температуру, її не треба вносити.',
    ],
    bleboxDeviceId: ['Identyfikator termometru', "The thermometer's identifier", 'Ідентифікатор термометра'],
    bleboxDeviceIdHelp: [
      'Znajdziesz w aplikacji BleBox → Details → Device identifier',
      'In the BleBox application → Details → Device identifier',
      'У застосунку BleBox → Details → Device identifier',
    ],
    sensorUnfit: [
      'Wpisz co najmniej 12 liter lub cyfr, bez odstępów i polskich znaków. Krótszy łatwo odgadnąć.',
      'Enter at least 12 letters or digits without spaces and accents. A shorter one is easily guessed.',
      'Введіть щонайменше 12 латинських літер або цифр без пробілів. Коротший легко вгадати.',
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
    sensorSetup: [
      'Konfiguracja Termometra WiFi Kelmora BleBox',
      'Setting up the WiFi thermometer Kelmora BleBox',
      'Налаштування WiFi-термометра Kelmora BleBox',
    ],
    sensorSteps: ['Instrukcja:', 'Steps:', 'Інструкція:'],
    sensorStepSettings: [
      'W ustawieniach urządzenia Kelmora BleBox przejdź do zakładki **Settings**.',
      'In the settings of the Kelmora BleBox device, open the tab **Settings**.',
      'У налаштуваннях пристрою Kelmora BleBox перейдіть на вкладку **Settings**.',
    ],
    sensorStepIdentifier: [
      'Wybierz **Details, updates and help** i skopiuj **Device Identifier**.',
      'Choose **Details, updates and help** and copy the **Device Identifier**.',
      'Виберіть **Details, updates and help** і скопіюйте **Device Identifier**.',
    ],
    sensorStepAction: [
      'Przejdź do **Settings > Actions** i wybierz **Add action**.',
      'Go to **Settings > Actions** and choose **Add action**.',
      'Перейдіть до **Settings > Actions** і виберіть **Add action**.',
    ],
    sensorStepTrigger: [
      'W kroku **When** kliknij Trigger type „**Cyclic**” i zatwierdź **Done**.',
      'In the step **When** click Trigger type "**Cyclic**" and confirm with **Done**.',
      'На кроці **When** натисніть Trigger type «**Cyclic**» і підтвердьте **Done**.',
    ],
    sensorStepInterval: [
      'W polu **Trigger every** wpisz: **00 H 05 M 00 s**.',
      'In the field **Trigger every** enter: **00 H 05 M 00 s**.',
      'У полі **Trigger every** введіть: **00 H 05 M 00 s**.',
    ],
    sensorStepExecute: [
      'Kliknij **Next** (przeniesie Cię do Execute), kliknij **Result**, wybierz **Invoke URL (GET)** i zatwierdź **Done**.',
      'Click **Next** (which leads to Execute), click **Result**, choose **Invoke URL (GET)** and confirm with **Done**.',
      'Натисніть **Next** (відкриється Execute), натисніть **Result**, виберіть **Invoke URL (GET)** і підтвердьте **Done**.',
    ],
    sensorStepAddress: [
      'W polu URL wklej poniższy adres:',
      'Paste this address into the field URL:',
      'У поле URL вставте цю адресу:',
    ],
    sensorStepName: [
      'Kliknij **Next**, w zakładce **Summary**, w polu **Action name** wpisz „Temperatura”, następnie kliknij **SAVE**.',
      'Click **Next**, on the tab **Summary** enter "Temperatura" in the field **Action name**, then click **SAVE**.',
      'Натисніть **Next**, на вкладці **Summary** введіть «Temperatura» у поле **Action name**, потім натисніть **SAVE**.',
    ],
    sensorReady: ['GOTOWE!', 'READY!', 'ГОТОВО!'],
    sensorSilent: [
      'Po 10 minutach nadal nie ma temperatury? Dopisz na końcu identyfikatora kilka własnych liter lub cyfr, zapisz urządzenie, otwórz je znowu i wklej w termometrze nowy adres.',
      'No temperature after 10 minutes? Add a few letters or digits of your own to the identifier, save the device, open it again and paste the new address into the thermometer.',
      'Через 10 хвилин температури ще немає? Допишіть до ідентифікатора кілька власних літер або цифр, збережіть обладнання, відкрийте його знову і вставте в термометр нову адресу.',
    ],
    copyAddress: ['Kopiuj adres', 'Copy the address', 'Копіювати адресу'],
    webhookCopied: ['Adres skopiowany', 'The address is copied', 'Адресу скопійовано'],
  },
} satisfies RoomTexts
