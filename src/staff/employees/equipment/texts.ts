/*
 * Holds the texts of the equipment tab, each in Polish, English and Ukrainian in that order. The
 * status texts are reached through the states table in EmployeeEquipmentTab, not by a direct call,
 * so a search for such a key leads there. The employee group is also filled by the texts of the
 * documents folder, under other keys, so a new key here should differ from those.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  employee: {
    saveEmployeeToViewEquipment: [
      'Zapisz pracownika, a potem zobaczysz tu jego sprzęt.',
      'Save the employee first, then the equipment shows here.',
      'Спершу збережіть працівника, а потім тут з’явиться його обладнання.',
    ],
  },
  equipmentList: {
    noAssignedEquipment: ['Nie ma sprzętu', 'No equipment', 'Немає обладнання'],
    comesByItself: [
      'Sprzęt wydany pracownikowi pojawi się tu sam.',
      'Equipment lent to the employee appears here automatically.',
      'Обладнання, видане працівникові, з’явиться тут саме.',
    ],
    show: ['Pokaż w sprzęcie', 'Show in equipment', 'Показати в обладнанні'],
    code: ['Kod', 'Code', 'Код'],
    serialNumber: ['Numer seryjny', 'Serial number', 'Серійний номер'],
    type: ['Typ', 'Type', 'Тип'],
    branch: ['Lokal', 'Branch', 'Філія'],
    assignedOn: ['Od dnia', 'Since', 'Від дня'],
    notes: ['Notatki', 'Notes', 'Примітки'],
    statusGood: ['Sprawny', 'In good order', 'Справне'],
    statusBroken: ['Zepsuty', 'Broken', 'Зламане'],
    statusInService: ['W serwisie', 'In service', 'У сервісі'],
    statusSold: ['Sprzedany', 'Sold', 'Продане'],
    statusDestroyed: ['Zniszczony', 'Destroyed', 'Знищене'],
  },
} satisfies RoomTexts
