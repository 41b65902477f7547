/*
 * Reads and changes the posts of one set of credentials. Every call to Google goes through the
 * same server function, told apart by its action, while the list itself is read from a table. The
 * query and the changes share one key, so a finished change has the list read anew.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import { freshFor, useListingChange } from '../useListing'
import { buildPostData, changedParts, formOf, type Post, type PostForm } from './post'

/**
 * Stands first in the query's key and in the key each change renews. Were the two to differ, the
 * list would keep showing the old posts.
 */
const part = 'gbp-posts'

/** The posts as Google has them now, the newest first. */
export const useBusinessPosts = (credentialsId: string) =>
  useQuery({
    queryKey: [part, credentialsId],
    // The order matters: the function is awaited first, so that the rows are read after its work.
    // If it rejects, the query fails and the stored rows are not shown as if they were current.
    queryFn: async () => {
      await invokeReviewsFunction('google-business-profile', { action: 'list_posts', credentials_id: credentialsId })
      return fetchRows(
        backendClient
          .from('google_business_posts')
          .select()
          .eq('credentials_id', credentialsId)
          .order('create_time', 'desc', 'last')
          .order('created_at', 'desc'),
      )
    },
    ...freshFor(1),
  })

export const useCreatePost = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.post.published', (form: PostForm) =>
    invokeReviewsFunction('google-business-profile', {
      action: 'create_post',
      credentials_id: credentialsId,
      postData: buildPostData(form),
    }),
  )

/**
 * Needs the row from which editing began, since formOf(post) stands for the state before. The
 * changed list can name a part that postData lacks, which tells a part taken away from one left
 * alone.
 */
export const useUpdatePost = (credentialsId: string) =>
  useListingChange(
    credentialsId,
    part,
    'googleProfile.post.updated',
    ({ post, form }: { post: Post; form: PostForm }) =>
      invokeReviewsFunction('google-business-profile', {
        action: 'update_post',
        credentials_id: credentialsId,
        post_name: post.google_post_name,
        postData: buildPostData(form),
        changed: changedParts(formOf(post), form),
      }),
  )

/**
 * Google's name for the post goes along, not the id of the row.
 */
export const useDeletePost = (credentialsId: string) =>
  useListingChange(credentialsId, part, 'googleProfile.post.deleted', (post: Post) =>
    invokeReviewsFunction('google-business-profile', {
      action: 'delete_post',
      credentials_id: credentialsId,
      post_name: post.google_post_name,
    }),
  )
