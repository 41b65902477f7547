import { asService } from '#backend/auth/accounts'
import { redirectTo } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'

/** Whether the order's organisation has its own guest app there. */
async function isOwnApp(backend: Backend, order: string, { protocol, host }: URL): Promise<boolean> {
  const [app] = await asService(backend)(
    `select app.id from white_label_apps app join pos_orders bill on bill.organization_id = app.organization_id
     where bill.id = $1 and app.is_active and $2 in (custom_domain, slug || '.' || $3)`,
    [order, host, backend.settings.get('WHITE_LABEL_DOMAIN') ?? null],
  )
  return protocol === 'https:' && Boolean(app)
}

/** Where the provider sends a guest who has paid: to the site that he ordered on, as only that one knows his session. */
export async function returnAddress(backend: Backend, order: string, origin: string, path: string): Promise<string> {
  const site = URL.canParse(origin) ? new URL(origin) : null
  // a browser sends no more than the origin; what another client adds would be signed with the address
  const wanted = site && URL.parse(path, site.origin)?.href
  return site && wanted && (await isOwnApp(backend, order, site)) ? wanted : redirectTo(backend, wanted, path)
}
