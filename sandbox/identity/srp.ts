import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

/** The 3072-bit group of RFC 3526, in which the pool's password proof works. */
const N = BigInt(
  '0x' +
    'FFFFFFFFFFFFFFFFC90FDAA22168C234C4C6628B80DC1CD129024E088A67CC74020BBEA63B139B22514A08798E3404DD' +
    'EF9519B3CD3A431B302B0A6DF25F14374FE1356D6D51C245E485B576625E7EC6F44C42E9A637ED6B0BFF5CB6F406B7ED' +
    'EE386BFB5A899FA5AE9F24117C4B1FE649286651ECE45B3DC2007CB8A163BF0598DA48361C55D39A69163FA8FD24CF5F' +
    '83655D23DCA3AD961C62F356208552BB9ED529077096966D670C354E4ABC9804F1746C08CA18217C32905E462E36CE3B' +
    'E39E772C180E86039B2783A2EC07A28FB5C55DF06F4C52C9DE2BCBF6955817183995497CEA956AE515D2261898FA0510' +
    '15728E5A8AAAC42DAD33170D04507A33A85521ABDF1CBA64ECFB850458DBEF0A8AEA71575D060C7DB3970F85A6E1E4C7' +
    'ABF5AE8CDB0933D71E8C94E04A25619DCEE3D2261AD2EE6BF12FFA06D98A0864D87602733EC86A64521F2B18177B200C' +
    'BBE117577A615D6C770988C0BAD946E208E24FA074E5AB3143DB5BFCE0FD108E4B82D120A93AD2CAFFFFFFFFFFFFFFFF',
);
const G = 2n;
const K = hashOf(bytesOf(N), bytesOf(G));

/** The server's side of one proof that somebody knows a password without sending it. */
export class PasswordProof {
  readonly salt = randomBytes(16).toString('hex');
  readonly secretBlock = randomBytes(64).toString('base64');
  readonly publicValue: string;
  private readonly key: Buffer;

  constructor(
    private readonly poolName: string,
    private readonly username: string,
    password: string,
    clientValue: string,
  ) {
    const a = BigInt(`0x${clientValue}`);
    const credentials = createHash('sha256').update(`${poolName}${username}:${password}`).digest();
    const x = hashOf(bytesOf(BigInt(`0x${this.salt}`)), credentials);
    const verifier = power(G, x);
    const secret = BigInt(`0x${randomBytes(128).toString('hex')}`);
    const b = (K * verifier + power(G, secret)) % N;
    const u = hashOf(bytesOf(a), bytesOf(b));
    const shared = power(a * power(verifier, u), secret);
    this.publicValue = b.toString(16);
    this.key = deriveKey(shared, u);
  }

  /** A multiple of the group's prime would make the shared secret 0, whatever the password. */
  static accepts(clientValue: string) {
    return /^[0-9a-f]{1,768}$/i.test(clientValue) && BigInt(`0x${clientValue}`) % N !== 0n;
  }

  isProvenBy(signature: string, secretBlock: string, timestamp: string) {
    const expected = createHmac('sha256', this.key)
      .update(this.poolName)
      .update(this.username)
      .update(Buffer.from(this.secretBlock, 'base64'))
      .update(timestamp)
      .digest();
    const given = Buffer.from(signature, 'base64');
    return (
      secretBlock === this.secretBlock &&
      given.length === expected.length &&
      timingSafeEqual(given, expected)
    );
  }
}

function deriveKey(shared: bigint, u: bigint) {
  const extracted = createHmac('sha256', bytesOf(u)).update(bytesOf(shared)).digest();
  return createHmac('sha256', extracted).update('Caldera Derived Key\x01').digest().subarray(0, 16);
}

function power(base: bigint, exponent: bigint) {
  let result = 1n;
  let square = base % N;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % N;
    square = (square * square) % N;
  }
  return result;
}

function hashOf(...parts: Buffer[]) {
  const hash = createHash('sha256');
  parts.forEach((part) => hash.update(part));
  return BigInt(`0x${hash.digest('hex')}`);
}

/** As few bytes as hold the number, the first never above 0x7f. */
function bytesOf(value: bigint) {
  const hex = value.toString(16);
  const even = hex.length % 2 ? `0${hex}` : hex;
  return Buffer.from(/^[89a-f]/.test(even) ? `00${even}` : even, 'hex');
}
