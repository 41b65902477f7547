/*
 * Reads the till's categories and products that can be offered for the delivery menu, once a
 * branch is known. An error in the answer makes `callMenu` throw, so the query fails instead of
 * returning an empty list.
 */
import { useQuery } from '@tanstack/react-query'
import { callMenu } from '../catalogue/callMenu'

/** The categories of the till's menu. */
export const useOfferedCategories = (branch_id: string) =>
  useQuery({
    queryKey: ['hubrise-pos-categories', branch_id],
    queryFn: async () => (await callMenu({ action: 'list_pos_categories', branch_id })).categories,
    enabled: Boolean(branch_id),
  })

/** Its products. */
export const useOfferedProducts = (branch_id: string) =>
  useQuery({
    queryKey: ['hubrise-pos-products', branch_id],
    queryFn: async () => (await callMenu({ action: 'list_pos_products', branch_id })).products,
    enabled: Boolean(branch_id),
  })
