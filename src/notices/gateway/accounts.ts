import { useGatewayChange, useGatewayQuery } from './useGateway'

/** A phone that the gateway is linked with. */
export interface GatewayAccount {
  id: string
  name: string
  /** without the plus; none before it is linked */
  phoneNumber?: string
  connected: boolean
  disconnectReason?: string
}

const ACCOUNTS = 'wa-accounts'

export const useWaAccounts = () => useGatewayQuery<GatewayAccount[]>([ACCOUNTS], '/accounts', { every: 15_000 })

/** The text of the code that links a phone; empty while there is none. */
export const useWaAccountQr = (id: string | null) =>
  useGatewayQuery<{ qr?: string }>(['wa-account-qr', id], `/accounts/${id}/qr`, { every: 5000, enabled: Boolean(id) })

export const useAddWaAccount = () =>
  useGatewayChange((body: { name: string }) => ({ path: '/accounts', body }), [ACCOUNTS])

export const useDeleteWaAccount = () =>
  useGatewayChange((id: string) => ({ path: `/accounts/${id}`, method: 'DELETE' }), [ACCOUNTS])

export const useReconnectWaAccount = () =>
  useGatewayChange((id: string) => ({ path: `/accounts/${id}/reconnect` }), [ACCOUNTS])

/** "Telefon firmowy (+48600100100)" */
export const accountName = ({ name, phoneNumber }: GatewayAccount): string =>
  phoneNumber ? `${name} (+${phoneNumber})` : name
