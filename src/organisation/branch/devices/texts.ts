/*
 * Holds the wording of the trusted devices panel and of the messages that follow a removal. Each
 * entry lists Polish, English and Ukrainian in that order, and is looked up by a path such as
 * branchDevices.none.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The registered, lastSeen and error entries carry no colon, because the code that shows them adds
 * one: a failed removal reads "Error: " and then the reason. The howToAdd path through the
 * employee's card is also described in description, so both change together if that screen moves.
 */
export default {
  branchDevices: {
    title: ['Zaufane urządzenia lokalu', 'Trusted devices of the branch', 'Довірені пристрої філії'],
    description: [
      'Urządzenia z pełnym dostępem bez kodu autoryzacji. Dodawane z poziomu karty pracownika (Uprawnienia → Urządzenia pracownika).',
      'Devices with full access without the authorization code. They are added on an employee’s card (Permissions → Employee’s devices).',
      'Пристрої з повним доступом без коду авторизації. Додаються з картки працівника (Права доступу → Пристрої працівника).',
    ],
    none: ['Brak zaufanych urządzeń', 'No trusted devices', 'Немає довірених пристроїв'],
    forAdministrators: [
      'Zaufane urządzenia widzą tylko administratorzy',
      'Only administrators see the trusted devices',
      'Довірені пристрої бачать лише адміністратори',
    ],
    howToAdd: [
      'Aby dodać urządzenie, otwórz kartę pracownika → Uprawnienia → Urządzenia pracownika → „Zaufane”',
      'To add a device, open an employee’s card → Permissions → Employee’s devices → "Trusted"',
      'Щоб додати пристрій, відкрийте картку працівника → Права доступу → Пристрої працівника → «Довірені»',
    ],
    unnamed: ['Urządzenie bez nazwy', 'Device without a name', 'Пристрій без назви'],
    registered: ['Zarejestrowano', 'Registered', 'Зареєстровано'],
    lastSeen: ['Ostatnio', 'Last seen', 'Востаннє'],
    remove: ['Usuń', 'Remove', 'Видалити'],
    removed: ['Urządzenie usunięte z zaufanych', 'The device is no longer trusted', 'Пристрій видалено з довірених'],
    error: ['Błąd', 'Error', 'Помилка'],
  },
} satisfies RoomTexts
