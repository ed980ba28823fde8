// Browsers fetch what the app needs later by means of this, the phone's language among the first.
import 'expo';
