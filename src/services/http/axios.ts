import axios from 'axios';

// Calls prove themselves by a token: no cookie needs to be looked up for them.
axios.defaults.withXSRFToken = false;
// Some phones wait for a lost answer for ever, and who waits with them can't try again.
axios.defaults.timeout = 60_000;

/** Clients are made of this one: a client made before its settings would lack them. */
export default axios;
