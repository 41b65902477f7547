import { given } from '../person'
import type { World } from '../world'

/** Every alarm stands in the list of alerts, and on the home page until somebody has answered it. */
export async function checkAlerts({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const page = { p_organization_id: company.organization, p_limit: 100, p_offset: 0, p_filter: 'all' }
  const listed = await given(client.call('get_haccp_alerts_paginated', page))
  books.compare('alerts of food safety', books.alerts, listed.length)
  const unread = client.from('haccp_alerts').count().eq('organization_id', company.organization).eq('is_read', false)
  books.compare('those on the home page', books.alerts - books.answeredAlerts, await given(unread))
}
