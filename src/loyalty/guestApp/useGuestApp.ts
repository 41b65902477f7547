/*
 * Reads and writes an organisation's guest app. The page loads the row with useGuestApp, and the
 * forms save through useSaveGuestApp, whose two savers translate form changes into columns and
 * share one writing step. After a write the cached queries are invalidated, which brings the new
 * row back to the page. A failed write is returned as messages by field instead of being thrown.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureOf, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { GUEST_APP_THEME_TOKENS, type GuestAppRow, type LookEntries, type SettingsEntries } from './app'

/**
 * Kept apart from the hook so that the forms and saveLook can read the current row past the cache.
 */
export const readGuestApp = (organizationId: string): Promise<GuestAppRow | null> =>
  fetchData(backendClient.from('white_label_apps').select().eq('organization_id', organizationId).maybeSingle())

/** Null before the organisation has an app. */
export const useGuestApp = (organizationId: string) =>
  useQuery({ queryKey: ['white-label-app-config', organizationId], queryFn: () => readGuestApp(organizationId) })

/** The programmes and branches that an app can lead to. */
export function useAppChoices(organizationId: string) {
  const programs = useQuery({
    queryKey: ['wl-loyalty-programs', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('loyalty_programs')
          .select(['id', 'name', 'is_active'])
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('name'),
      ),
  })
  const branches = useQuery({
    queryKey: ['wl-app-branches', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient.from('branches').select(['id', 'name']).eq('organization_id', organizationId).order('name'),
      ),
  })
  // Empty lists stand for loading and for failure alike, so callers need no check of their own.
  return { programs: programs.data ?? [], branches: branches.data ?? [] }
}

type Changes<Entries> = Partial<Entries>

/** Writes what was changed, or the first configuration; what is wrong by the backend's account comes back. */
export function useSaveGuestApp(app: GuestAppRow | null) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Holds only below a page that has checked for a current organisation, as the configuration page
  // does.
  const organizationId = useOrganization().currentOrganization!.id
  // Resolves to nothing on success and to an object of messages on failure, keyed by form field or
  // by form for the rest.
  const save = async (columns: Partial<GuestAppRow>) => {
    const table = backendClient.from('white_label_apps')
    try {
      if (app) await fetchData(table.update(columns).eq('id', app.id))
      else {
        // The columns are typed as partial, but an insert must have these two; the defaults
        // satisfy the type, while the settings schema has already demanded real values.
        const { app_name = '', slug = '', ...rest } = columns
        await fetchData(table.insert({ ...rest, app_name, slug, organization_id: organizationId }))
      }
    } catch (error) {
      const { message = '' } = error as { message?: string }
      // The constraint's name in the message is the only sign of which value is taken. If it is
      // renamed in the database, the error lands on the form as a whole instead of the slug.
      if (message.includes('white_label_apps_slug_key')) return { slug: t('guestApp.errors.slugTaken') }
      if (message.includes('white_label_apps_domain_key')) return { custom_domain: t('guestApp.errors.domainTaken') }
      return { form: failureOf(error) }
    }
    // Awaited, so active queries have fetched again before success is announced. Both names are
    // needed because two separate queries hold data of the app.
    await Promise.all(
      ['white-label-app-config', 'white-label-app-for-qr'].map((name) =>
        cache.invalidateQueries({ queryKey: [name, organizationId] }),
      ),
    )
    notify.success(t('guestApp.saved'))
  }
  return {
    // Loyalty is no column, so it is merged into enabled_modules beside the other modules:
    // {dine_in: true, loyalty: false} with loyalty turned on becomes {dine_in: true, loyalty:
    // true}. When it is not among the changes, the modules are not written at all.
    saveSettings: ({ loyalty, ...columns }: Changes<SettingsEntries>) =>
      save({
        ...columns,
        ...(loyalty !== undefined && {
          enabled_modules: {
            ...(app?.enabled_modules ?? { dine_in: true, accounts: false, order_history: false }),
            loyalty,
          },
        }),
      }),
    // Needs an existing app. If reading the current theme fails, the one known to the page is
    // used.
    saveLook: async ({ layout_variant, custom_css, ...tokens }: Changes<LookEntries>) => {
      // the tokens are stored together: what others keep among them stays
      const stored = (await readGuestApp(organizationId).catch(() => null))?.theme ?? app!.theme
      // Undefined means unchanged, while a null custom_css is written and clears the column. With
      // {primary: 'red', radius: '8px'} stored and radius changed to '20px', the theme becomes
      // {primary: 'red', radius: '20px'}; a change of layout alone leaves the theme out.
      return save({
        ...(layout_variant !== undefined && { layout_variant }),
        ...(custom_css !== undefined && { custom_css }),
        ...(GUEST_APP_THEME_TOKENS.some((token) => token in tokens) && { theme: { ...stored, ...tokens } }),
      })
    },
  }
}
