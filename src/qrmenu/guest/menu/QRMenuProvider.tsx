/*
 * Joins the menu data, the session, the cart and the awaited payment of one branch into a single
 * context value, which the parts of the page read through useQRMenu. The value is a new object on
 * each render of the provider, so an update in one of these hooks draws all its readers again.
 */
import { createContext, type ReactNode, use } from 'react'
import { useQRMenuCart } from '../cart/useQRMenuCart'
import { useAwaitedPayment } from '../payment/useAwaitedPayment'
import { useQRMenuSession } from '../session/useQRMenuSession'
import { useQRMenuData } from './useQRMenuData'

function useEverything(branchId: string, tableId?: string) {
  const { menuData, isLoading, error, reload } = useQRMenuData(branchId, tableId)
  const { session, createSession, keepSession } = useQRMenuSession(branchId, tableId)
  const { items, addItem, totalItems, totalAmount, ...cart } = useQRMenuCart(branchId)
  // Stands after the cart hook because it is handed that hook's removeOrdered.
  useAwaitedPayment(branchId, cart.removeOrdered)
  return {
    branchId,
    tableId,
    menuData,
    isLoading,
    error,
    reload,
    session,
    createSession,
    keepSession,
    cartItems: items,
    addToCart: addItem,
    updateCartQuantity: cart.updateQuantity,
    replaceItems: cart.replaceItems,
    removeOrdered: cart.removeOrdered,
    cartTotalItems: totalItems,
    cartTotalAmount: totalAmount,
  }
}

/**
 * Null means that no provider stands above, which useQRMenu turns into an error.
 */
const QRMenuContext = createContext<ReturnType<typeof useEverything> | null>(null)

interface QRMenuProviderProps {
  branchId: string
  tableId?: string | undefined
  children: ReactNode
}

/** The menu of one branch, at one table perhaps, with the guest's session and cart. */
export const QRMenuProvider = ({ branchId, tableId, children }: QRMenuProviderProps) => (
  <QRMenuContext value={useEverything(branchId, tableId)}>{children}</QRMenuContext>
)

export function useQRMenu() {
  const menu = use(QRMenuContext)
  if (!menu) throw new Error('useQRMenu must be used within QRMenuProvider')
  return menu
}
