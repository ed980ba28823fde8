import { CanceledError, type AxiosAdapter, type AxiosError, type AxiosResponse } from 'axios';

import axios from '#/services/http/axios';
import { statusOf } from '#/services/http/errors';

/** How long an early answer may wait to be used, for when the phone sleeps in the middle of a start. */
const USABLE_MS = 60_000;

interface Early {
  answer: Promise<AxiosResponse>;
  arrivedAt?: number;
}

/** The requests that were sent early, by their content and session. */
const sentEarly = new Map<string, Early>();

/**
 * Sends the request now, for whoever sends the same one next. Its own caller gets no answer: what is
 * asked for early must not change anything before its turn has come.
 */
export const sendEarly: AxiosAdapter = (config) => {
  const key = keyOf(config);
  const early: Early = { answer: send(config) };
  sentEarly.set(key, early);
  early.answer.then(
    () => (early.arrivedAt = Date.now()),
    (error: AxiosError) => {
      early.arrivedAt = Date.now();
      // The network may be there by the time that the request is due.
      if (!error.response && sentEarly.get(key) === early) sentEarly.delete(key);
    },
  );
  return Promise.reject(new CanceledError());
};

/** Sends the request, unless the same one was sent early: then its answer, or failure, is taken. */
export const sendUnlessEarly: AxiosAdapter = async (config) => {
  if (!sentEarly.size) return send(config);
  const key = keyOf(config);
  const { answer, arrivedAt = Date.now() } = sentEarly.get(key) ?? {};
  sentEarly.delete(key);
  if (!answer || Date.now() - arrivedAt > USABLE_MS) return send(config);
  try {
    return await answer;
  } catch (error) {
    // Whoever tries again after a failure mustn't meet those of the other requests one by one.
    if (statusOf(error) !== 404) forgetEarly();
    throw error;
  }
};

/** Once the user can change things, what was sent before is out of date. */
export const forgetEarly = () => sentEarly.clear();

const send: AxiosAdapter = (config) => axios.getAdapter(axios.defaults.adapter, config)(config);

const keyOf = (config: Parameters<AxiosAdapter>[0]) =>
  JSON.stringify([
    config.method,
    axios.getUri(config),
    config.data,
    config.headers.get('Authorization'),
  ]);
