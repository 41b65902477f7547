/*
 * Names the stylesheet of the content pages in one place.
 */
import { PageStyles } from '../frame/files'

export const ContentStyles = () => <PageStyles file="content/content.css" />
