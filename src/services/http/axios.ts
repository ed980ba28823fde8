import axios from 'axios';

// Requests authenticate with a bearer token, so axios needn't read an XSRF cookie.
axios.defaults.withXSRFToken = false;
// Without a timeout, some phones wait forever for a lost response, and the user can't retry.
axios.defaults.timeout = 60_000;

/** Import axios from here, so that the defaults above are set before any client is created. */
export default axios;
