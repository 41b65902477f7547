/** How the programme looks in the guests' application and on its page. */
export interface Branding {
  app_name: string
  logo_url: string
  primary_color: string
  secondary_color: string
  background_url: string
  welcome_text: string
}

export const brandingOf = (stored: Partial<Branding> | null): Branding => ({
  app_name: '',
  logo_url: '',
  primary_color: '#e11d48',
  secondary_color: '#fecdd3',
  background_url: '',
  welcome_text: '',
  ...stored,
})
