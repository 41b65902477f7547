/*
 * Reads the action links and their possible kinds, and creates, updates and deletes links, all
 * through one server function told apart by `action`. The changes go through useListingChange with
 * the cache name of the links and the key of a message. A new link is sent whole, while an
 * existing one is addressed by its name.
 */
import { useQuery } from '@tanstack/react-query'
import { changesOf } from '@/core/ui'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import type { ActionLink } from '../listing'
import { freshFor, useListingChange } from '../useListing'

/**
 * Shared by the query of the links and the three changes, so that they name the same cache entry.
 */
const part = 'gbp-action-links'

/**
 * Has its own key, apart from the links, and stays fresh for longer than they do.
 */
export const useActionTypes = (credentialsId: string) =>
  useQuery({
    queryKey: ['gbp-action-types', credentialsId],
    queryFn: async () => {
      const body = { action: 'list_action_types', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).placeActionTypeMetadata
    },
    ...freshFor(60),
  })

export const useActionLinks = (credentialsId: string) =>
  useQuery({
    queryKey: [part, credentialsId],
    queryFn: async () => {
      const body = { action: 'list_action_links', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).placeActionLinks
    },
    ...freshFor(5),
  })

export type LinkForm = { placeActionType: string; uri: string; isPreferred: boolean }

export const useCreateActionLink = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.action.added', (link: LinkForm) =>
    invokeReviewsFunction('google-business-extras', {
      action: 'create_action_link',
      credentials_id: credentialsId,
      ...link,
    }),
  )

/**
 * Leaves out the kind, which the dialog locks for an existing link. `=== true` turns a missing
 * flag into false, so a link without one and a switch left off compare as equal.
 */
export const useUpdateActionLink = (credentialsId: string) =>
  useListingChange(
    credentialsId,
    part,
    'googleProfile.action.updated',
    ({ before, now: { uri, isPreferred } }: { before: ActionLink; now: LinkForm }) =>
      invokeReviewsFunction('google-business-extras', {
        action: 'update_action_link',
        credentials_id: credentialsId,
        link_name: before.name,
        ...changesOf({ uri: before.uri, isPreferred: before.isPreferred === true }, { uri, isPreferred }),
      }),
  )

/**
 * Takes the whole link but sends only its name.
 */
export const useDeleteActionLink = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.action.deleted', ({ name }: ActionLink) =>
    invokeReviewsFunction('google-business-extras', {
      action: 'delete_action_link',
      credentials_id: credentialsId,
      link_name: name,
    }),
  )
