/**
 * `CONFIG` holds the service URLs and API keys. They come from build-time environment variables
 * (see .env). A missing key disables its feature.
 */
const origin =
  typeof document === 'undefined'
    ? (process.env.EXPO_PUBLIC_SANDBOX_ORIGIN ?? '')
    : document.location.origin;

export const CONFIG = {
  API_URL: process.env.EXPO_PUBLIC_API_URL || `${origin}/platform`,
  CARDS_URL: process.env.EXPO_PUBLIC_CARDS_URL || `${origin}/api`,
  VERIFICATION_API_URL: process.env.EXPO_PUBLIC_VERIFICATION_API_URL || `${origin}/v1`,
  AUTHENTICATION: {
    ENDPOINT: process.env.EXPO_PUBLIC_IDENTITY_ENDPOINT || `${origin}/identity/`,
    REGION: process.env.EXPO_PUBLIC_IDENTITY_REGION || 'eu-central-1',
    USER_POOL_ID: process.env.EXPO_PUBLIC_IDENTITY_USER_POOL_ID ?? '',
    CLIENT_ID: process.env.EXPO_PUBLIC_IDENTITY_CLIENT_ID ?? '',
    RESTRICTED_CLIENT_ID: process.env.EXPO_PUBLIC_IDENTITY_RESTRICTED_CLIENT_ID ?? '',
    LEGACY_MODE: process.env.EXPO_PUBLIC_IDENTITY_LEGACY_MODE === 'true',
    SSO_DOMAIN: process.env.EXPO_PUBLIC_SSO_DOMAIN || origin.replace(/^https?:\/\//, ''),
  },
  SENTRY: {
    ENVIRONMENT: process.env.EXPO_PUBLIC_SENTRY_ENVIRONMENT || 'production',
    DSN: process.env.EXPO_PUBLIC_SENTRY_DSN ?? '',
  },
  GOOGLE: {
    GOOGLE_PLACES_API_BASE_URL:
      process.env.EXPO_PUBLIC_GOOGLE_PLACES_API_BASE_URL || `${origin}/maps/api/place`,
    GOOGLE_PLACES_API_KEY: process.env.EXPO_PUBLIC_GOOGLE_PLACES_API_KEY ?? '',
    GOOGLE_TIMEZONE_API_BASE_URL:
      process.env.EXPO_PUBLIC_GOOGLE_TIMEZONE_API_BASE_URL || `${origin}/maps/api/timezone`,
    GOOGLE_TIMEZONE_API_SERVER_KEY: process.env.EXPO_PUBLIC_GOOGLE_TIMEZONE_API_SERVER_KEY ?? '',
    GOOGLE_DIRECTIONS_API_BASE_URL:
      process.env.EXPO_PUBLIC_GOOGLE_DIRECTIONS_API_BASE_URL || `${origin}/maps/api/directions`,
    GOOGLE_GEOCODING_API_BASE_URL:
      process.env.EXPO_PUBLIC_GOOGLE_GEOCODING_API_BASE_URL || `${origin}/maps/api/geocode`,
    GEOCODER_SERVICE_KEY: process.env.EXPO_PUBLIC_GEOCODER_SERVICE_KEY ?? '',
    /** Only Android needs a maps key, because iOS uses Apple Maps. */
    MAPS_ANDROID_KEY: process.env.EXPO_PUBLIC_GOOGLE_MAPS_ANDROID_KEY ?? '',
  },
  /** The App Store id, used to open the store page for an update or a rating. */
  APPLE_APP_ID: process.env.EXPO_PUBLIC_APPLE_APP_ID ?? '',
  /** The company website, which hosts pages such as the terms of use and the privacy policy. */
  WEBSITE_URL: process.env.EXPO_PUBLIC_WEBSITE_URL || `${origin}/website`,
  /** The email addresses to which users forward receipts and invoices for their expenses. */
  MAILBOXES: {
    PAID_INVOICES: process.env.EXPO_PUBLIC_PAID_INVOICES_MAILBOX ?? '',
    UNPAID_INVOICES: process.env.EXPO_PUBLIC_UNPAID_INVOICES_MAILBOX ?? '',
  },
  TRAVEL_INSURANCE: {
    COVERAGE_URL: process.env.EXPO_PUBLIC_INSURANCE_COVERAGE_URL ?? '',
    CLAIM_URL: process.env.EXPO_PUBLIC_INSURANCE_CLAIM_URL ?? '',
    /** The number is in international format, with spaces between the groups of digits. */
    EMERGENCY_NUMBER: process.env.EXPO_PUBLIC_INSURANCE_EMERGENCY_NUMBER ?? '',
  },
  US_ADDRESS: {
    API_URL: process.env.EXPO_PUBLIC_US_ADDRESS_API_URL || `${origin}/us-address`,
    API_KEY: process.env.EXPO_PUBLIC_US_ADDRESS_API_KEY ?? '',
    /** The host name that the API key was issued for. It is sent as the Referer header. */
    REFERER: process.env.EXPO_PUBLIC_US_ADDRESS_REFERER ?? '',
  },
  /** The tile URL template for the map in the browser build. */
  MAP_TILES_URL: process.env.EXPO_PUBLIC_MAP_TILES_URL || `${origin}/maps/api/tiles/{z}/{x}/{y}`,
  USA_PATRIOT_ACT_URL:
    process.env.EXPO_PUBLIC_USA_PATRIOT_ACT_URL ||
    'https://www.fincen.gov/resources/statutes-regulations/usa-patriot-act',
  IS_EXPENSE_FIELDS_SETTINGS_EXPANSION_ENABLED: false,
};
