/*
 * Decides between nothing, the dashboard and another first page, and puts the dashboard together.
 * Home asks for the page once and hands the answer to the layout, the name and the banner. Grid
 * and editor share one layout object and one list of permitted widgets, so what is changed in the
 * editor shows in the grid.
 */
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { FirstPage } from '@/core/layout/FirstPage'
import { usePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { PageHeader } from '@/core/ui'
import { WidgetGrid } from './grid/WidgetGrid'
import { useDashboardWidgetLayout } from './layout/useDashboardWidgetLayout'
import { HomeBar } from './page/HomeBar'
import { KsefBanner } from './page/KsefBanner'
import { useFirstName } from './page/useFirstName'
import { useDashboardPage } from './page/useDashboardPage'
import { widgets } from './widgets'

const WidgetLayoutEditor = afterPage(
  async () => (await import('./layout/WidgetLayoutEditor')).WidgetLayoutEditor,
  ({ layout }) => layout.isEditMode,
)

/** Where everybody comes after the sign-in; who has no dashboard goes on to the first page that he has. */
export default function Dashboard() {
  const { loading, hasModulePermission } = usePermissions()
  const { currentOrganization, hasModuleAccess } = useOrganization()
  const { isTerminal, isTerminalLoading } = usePosTerminal()
  // While rights or terminal are still loading nothing is drawn, since a right that has not come
  // yet would lead to FirstPage.
  if (loading || isTerminalLoading || isTerminal) return null
  const hasDashboard = currentOrganization && hasModuleAccess('dashboard') && hasModulePermission('dashboard', 'view')
  return hasDashboard ? <Home /> : <FirstPage />
}

function Home() {
  const { t } = useLanguage()
  const { hasModuleAccess } = useOrganization()
  const { getDashboardVisibility } = usePermissions()
  const { page, isSettled } = useDashboardPage()
  const layout = useDashboardWidgetLayout(page)
  const name = useFirstName(page)
  const rights = { ...getDashboardVisibility(), hasModuleAccess }
  // A widget without isPermitted is shown to everybody: the call gives undefined, which becomes
  // true, while a false stays false.
  const permitted = widgets.filter(({ isPermitted }) => isPermitted?.(rights) ?? true)
  return (
    <>
      <PageHeader title={`${t('dashboard.welcomeUser')}${name && `, ${name}`}!`} />
      <HomeBar isEditMode={layout.isEditMode} isReady={isSettled} onCustomise={layout.open} />
      {isSettled && <KsefBanner credentials={page?.ending_credentials ?? []} />}
      <WidgetGrid layout={layout.layout} widgets={permitted} isDrawn={isSettled} />
      <WidgetLayoutEditor widgets={permitted} layout={layout} />
    </>
  )
}
