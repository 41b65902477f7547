/*
 * Holds the page's own words in Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * noBranches and closedBranch answer different cases: the first is for a user whose list of
 * branches is empty, the second for one who has branches but followed an address to none of them.
 * The second names two causes because usePlace yields the same empty branch for both. The closing
 * satisfies checks the shape of the texts and still keeps their exact keys.
 */
export default {
  haccp: {
    title: ['HACCP', 'HACCP', 'HACCP'],
    selectBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
    noBranches: ['Nie masz tu żadnego lokalu', 'You have no branch assigned', 'У вас тут немає жодної філії'],
    noBranchesText: [
      'Rejestry prowadzi się osobno dla każdego lokalu. Poproś kierownika o dostęp do swojego.',
      'Registers are kept for each branch. Ask your manager for access to yours.',
      'Реєстри ведуться окремо для кожної філії. Попросіть менеджера про доступ до своєї.',
    ],
    closedBranch: [
      'Ten adres prowadzi do lokalu, do którego nie masz dostępu, albo do usuniętego urządzenia.',
      'You don’t have access to this branch, or the device was deleted.',
      'Ця адреса веде до філії, до якої ви не маєте доступу, або до видаленого обладнання.',
    ],
    documentation: ['Dokumentacja', 'Documentation', 'Документація'],
    exportSanepid: ['Raport dla Sanepidu', 'Report for the inspection', 'Звіт для санітарної інспекції'],
    refresh: ['Odśwież', 'Refresh', 'Оновити'],
    tabDashboard: ['Dziś', 'Today', 'Сьогодні'],
    tabTemperature: ['Temperatury', 'Temperatures', 'Температури'],
    tabThermal: ['Obróbka', 'Heat treatment', 'Термообробка'],
  },
} satisfies RoomTexts
