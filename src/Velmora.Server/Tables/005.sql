-- What whoever has answered a duel hasn't been paid yet, as reward_due is for its owner.
ALTER TABLE duels ADD COLUMN answer_due INTEGER NOT NULL DEFAULT 0;

-- Accounts that a sign-in has made, and nobody has saved: 0 is when.
UPDATE accounts SET saved = 0
WHERE state = 1 AND record = '0@@0@0@0@0@0@0@@0@@@@@@@@@@0@@@0@0@@0@@0@0@0@@@1@0@@@';
