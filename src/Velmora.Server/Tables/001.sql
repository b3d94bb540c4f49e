-- The last number given to an account, a published stage, a duel.
CREATE TABLE counters (name TEXT PRIMARY KEY, value INTEGER NOT NULL);
INSERT INTO counters VALUES ('accounts', 1295), ('stages', 46655), ('matches', 0);

-- Moments are seconds since 1970.
CREATE TABLE accounts (
    number INTEGER PRIMARY KEY,
    name TEXT NOT NULL,
    record TEXT NOT NULL,
    state INTEGER NOT NULL,
    registered BIGINT NOT NULL,
    saved BIGINT NOT NULL,
    league INTEGER NOT NULL DEFAULT 1,
    -- What visitors see: changed by a save, or by these two alone.
    house TEXT NOT NULL DEFAULT '',
    worn TEXT NOT NULL DEFAULT '',
    -- The last save, in case it is sent again.
    last_key TEXT NOT NULL DEFAULT ''
);

-- Which computers may speak for an account: digests of the keys that they keep.
CREATE TABLE account_keys (
    digest TEXT NOT NULL,
    account INTEGER NOT NULL,
    added BIGINT NOT NULL,
    PRIMARY KEY (digest, account)
);

-- First answers, for requests that come again.
CREATE TABLE answers (
    digest TEXT NOT NULL,
    request TEXT NOT NULL,
    answer TEXT NOT NULL,
    state INTEGER NOT NULL,
    moment BIGINT NOT NULL,
    PRIMARY KEY (digest, request)
);
CREATE INDEX answers_by_moment ON answers (moment);
