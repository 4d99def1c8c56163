/*
 * Brings a servers' SQLite file from whatever state it is in to the newest layout of tables,
 * indexes and triggers. The file carries its own position: user_version holds how many of the SQL
 * texts it has taken, and a new file starts at 0. Apply reads that number, runs the texts that
 * follow, and raises the number after each of them. All of this happens in one transaction, so a
 * file ends up with the whole run or stays as it was. The layout in force is what the texts add up
 * to, since later ones also change and drop what earlier ones made.
 */
namespace Tessaron.Server;

using Microsoft.Data.Sqlite;

/// <summary>The tables of the servers' file. A change of them is a new step at the end: files in use have taken the earlier ones.</summary>
static class ServerSchema
{
    /// <summary>
    /// The index is the version that a step starts from: steps[3] takes a file from 3 to 4. Moving,
    /// removing or editing an earlier entry would therefore leave files in use with another layout
    /// than new ones. Later steps meet tables with rows, so a NOT NULL column that is added needs a
    /// default. The last statement has no semicolon, as Apply appends one; a step must not end in a
    /// "--" comment, which would swallow that semicolon and the new version. ON DELETE CASCADE
    /// works only on connections that enforce foreign keys, while the forget triggers fire in
    /// either case.
    /// </summary>
    static readonly string[] steps =
    [
        """
        CREATE TABLE IF NOT EXISTS versions (name TEXT PRIMARY KEY, digest TEXT, version INTEGER);

        CREATE TABLE players (
            id TEXT PRIMARY KEY, name TEXT NOT NULL, comment TEXT NOT NULL, language INTEGER NOT NULL DEFAULT 0,
            rank INTEGER NOT NULL DEFAULT 1, power INTEGER NOT NULL DEFAULT 0,
            created INTEGER NOT NULL, lastLogin INTEGER NOT NULL DEFAULT 0,
            friendLimit INTEGER NOT NULL DEFAULT 0,
            loginCount INTEGER NOT NULL DEFAULT 0, loginDay INTEGER NOT NULL DEFAULT 0, isNewWeek INTEGER NOT NULL DEFAULT 0);

        -- Those with a transfer came with it and go with it, until it is completed.
        CREATE TABLE passwords (
            digest TEXT NOT NULL, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
            transfer INTEGER REFERENCES transfers ON DELETE CASCADE, PRIMARY KEY (player, digest));
        CREATE INDEX passwordsOfTransfer ON passwords (transfer);

        CREATE TABLE tokens (
            digest TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
            created INTEGER NOT NULL, bringsWeek INTEGER NOT NULL);
        CREATE INDEX tokensOfPlayer ON tokens (player);

        CREATE TABLE transfers (
            id INTEGER PRIMARY KEY, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, digest TEXT NOT NULL UNIQUE,
            validUntil INTEGER NOT NULL DEFAULT 0, usedAt INTEGER, wrongTries INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX transfersOfPlayer ON transfers (player);

        -- They outlive their players.
        CREATE TABLE completedTransfers (digest TEXT PRIMARY KEY);

        CREATE TABLE backups (
            id INTEGER PRIMARY KEY, player TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
            digest TEXT NOT NULL, time INTEGER NOT NULL, contents TEXT NOT NULL);
        CREATE INDEX backupsOfPlayer ON backups (player);

        CREATE TABLE decks (
            player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE,
            deck TEXT NOT NULL, character INTEGER NOT NULL, characterLevel INTEGER NOT NULL, potentials TEXT NOT NULL);

        -- With the token that asked for it, so that it may ask again.
        CREATE TABLE deleted (player TEXT PRIMARY KEY, token TEXT NOT NULL)
        """,
        """
        ALTER TABLE players ADD COLUMN nextFreeDraw INTEGER NOT NULL DEFAULT 0;

        CREATE TABLE openedLetters (
            player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, letter TEXT NOT NULL, PRIMARY KEY (player, letter));

        CREATE TABLE draws (
            player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, time INTEGER NOT NULL, gacha TEXT NOT NULL, drawn TEXT NOT NULL);
        CREATE INDEX drawsOfPlayer ON draws (player);

        CREATE TABLE offerwall (
            player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, offer INTEGER NOT NULL, step INTEGER NOT NULL,
            points INTEGER NOT NULL, isPaid INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, offer, step))
        """,
        """
        ALTER TABLE players ADD COLUMN neighbourVisits INTEGER NOT NULL DEFAULT 0;

        -- Neighbours are no players, so they have no rows to refer to.
        CREATE TABLE friends (player TEXT NOT NULL, friend TEXT NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (player, friend));
        CREATE TABLE friendRequests (sender TEXT NOT NULL, receiver TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (sender, receiver));
        CREATE INDEX requestsOfReceiver ON friendRequests (receiver);

        CREATE TRIGGER forgetFriends AFTER DELETE ON players BEGIN
            DELETE FROM friends WHERE player = old.id OR friend = old.id;
            DELETE FROM friendRequests WHERE sender = old.id OR receiver = old.id;
        END;

        -- The basket that others fight.
        CREATE TABLE duelists (
            player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE, isDummy INTEGER NOT NULL DEFAULT 0, bet INTEGER NOT NULL DEFAULT 0,
            deck TEXT NOT NULL DEFAULT '', character INTEGER NOT NULL DEFAULT 0, characterLevel INTEGER NOT NULL DEFAULT 0, potentials TEXT NOT NULL DEFAULT '');

        -- How players stood in each league; the newest row is where they stand now.
        CREATE TABLE standings (
            player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, league INTEGER NOT NULL, class INTEGER NOT NULL,
            points INTEGER NOT NULL, hasFought INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, league));
        CREATE INDEX standingsOfLeague ON standings (league, class);

        CREATE TABLE duels (
            attacker TEXT NOT NULL REFERENCES players ON DELETE CASCADE, time INTEGER NOT NULL, defender TEXT NOT NULL, league INTEGER NOT NULL,
            bet INTEGER NOT NULL, notedAt INTEGER NOT NULL, result INTEGER NOT NULL DEFAULT -1, replay TEXT, PRIMARY KEY (attacker, time));
        CREATE INDEX duelsOfDefender ON duels (defender);

        CREATE TRIGGER forgetDuels AFTER DELETE ON players BEGIN
            DELETE FROM duels WHERE defender = old.id;
        END
        """,
        """
        -- Players of all games that can be linked, this one among them.
        CREATE TABLE linkageAccounts (
            id INTEGER PRIMARY KEY, app INTEGER NOT NULL, user TEXT NOT NULL, name TEXT NOT NULL, salt BLOB NOT NULL, digest BLOB NOT NULL,
            lastLogin INTEGER NOT NULL DEFAULT 0, UNIQUE (app, user));

        CREATE TABLE linkageTokens (digest TEXT PRIMARY KEY, account INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE, created INTEGER NOT NULL);
        CREATE INDEX linkageTokensOfAccount ON linkageTokens (account);

        CREATE TABLE links (
            applicant INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE, target INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE,
            isAccepted INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (applicant, target));
        CREATE INDEX linksOfTarget ON links (target);

        CREATE TABLE linkageMissions (
            account INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE, type INTEGER NOT NULL, id INTEGER NOT NULL,
            deadline INTEGER NOT NULL, cleared INTEGER NOT NULL, PRIMARY KEY (account, type, id));

        -- For a mission of another account; a new deadline lets it be taken again.
        CREATE TABLE linkageRewards (
            receiver INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE, account INTEGER NOT NULL REFERENCES linkageAccounts ON DELETE CASCADE,
            type INTEGER NOT NULL, id INTEGER NOT NULL, deadline INTEGER NOT NULL, received INTEGER NOT NULL, PRIMARY KEY (receiver, account, type, id));
        CREATE INDEX linkageRewardsOfAccount ON linkageRewards (account);

        CREATE TRIGGER forgetLinkage AFTER DELETE ON players BEGIN
            DELETE FROM linkageAccounts WHERE app = 301 AND user = old.id;
        END
        """,
        """
        -- The one that was shown for the token.
        ALTER TABLE tokens ADD COLUMN password TEXT;

        CREATE TRIGGER forgetTokens AFTER DELETE ON passwords BEGIN
            DELETE FROM tokens WHERE player = old.player AND password = old.digest;
        END
        """,
        """
        ALTER TABLE transfers DROP COLUMN wrongTries;

        -- What players write for others is one line.
        UPDATE players SET name = replace(name, char(10), ''), comment = replace(comment, char(10), '');
        UPDATE linkageAccounts SET name = replace(name, char(10), '')
        """,
        """
        CREATE INDEX tokensByAge ON tokens (created);
        CREATE INDEX linkageTokensByAge ON linkageTokens (created);
        CREATE INDEX duelsByAge ON duels (notedAt);
        CREATE INDEX friendsOfFriend ON friends (friend);
        CREATE INDEX deletedByToken ON deleted (token);

        -- Who has a basket can be met, and stands in the ranking after the first fight.
        ALTER TABLE standings ADD COLUMN hasBasket INTEGER NOT NULL DEFAULT 0;
        DROP INDEX standingsOfLeague;
        CREATE INDEX standingsRanked ON standings (league, class, points DESC, player) WHERE hasBasket AND hasFought;
        CREATE INDEX standingsDownwards ON standings (league, class, points DESC, player) WHERE hasBasket;
        CREATE INDEX standingsUpwards ON standings (league, class, points, player) WHERE hasBasket;

        -- All places of a class on one long ladder, the best on top: a thousand million rungs for each point, and on them the lower ids higher.
        ALTER TABLE standings ADD COLUMN rung INTEGER AS (points * 1000000000 + 1000000000 - player);

        -- How many of a ranking stand together on each thousand rungs, each million and so on, so that a place is found without counting everybody.
        CREATE TABLE crowdSizes (size INTEGER PRIMARY KEY);
        INSERT INTO crowdSizes VALUES (1), (1000), (1000000), (1000000000), (1000000000000), (1000000000000000), (1000000000000000000);
        CREATE TABLE crowds (
            league INTEGER, class INTEGER, size INTEGER, number INTEGER, players INTEGER NOT NULL, PRIMARY KEY (league, class, size, number)) WITHOUT ROWID;

        -- Nobody has fought when a standing begins.
        CREATE TRIGGER joinCrowds AFTER UPDATE ON standings WHEN new.hasBasket AND new.hasFought BEGIN
            INSERT INTO crowds SELECT new.league, new.class, size, new.rung / size, 1 FROM crowdSizes WHERE true ON CONFLICT DO UPDATE SET players = players + 1;
        END;
        CREATE TRIGGER changeCrowds AFTER UPDATE ON standings WHEN old.hasBasket AND old.hasFought BEGIN
            UPDATE crowds SET players = players - 1
            WHERE league = old.league AND class = old.class AND (size, number) IN (SELECT size, old.rung / size FROM crowdSizes);
        END;
        CREATE TRIGGER leaveCrowds AFTER DELETE ON standings WHEN old.hasBasket AND old.hasFought BEGIN
            UPDATE crowds SET players = players - 1
            WHERE league = old.league AND class = old.class AND (size, number) IN (SELECT size, old.rung / size FROM crowdSizes);
        END;
        CREATE TRIGGER endCrowd AFTER UPDATE ON crowds WHEN new.players = 0 BEGIN
            DELETE FROM crowds WHERE league = new.league AND class = new.class AND size = new.size AND number = new.number;
        END;

        UPDATE standings SET hasBasket = 1 WHERE player IN (SELECT player FROM duelists WHERE deck <> '')
        """,
        """
        -- So often the password was digested.
        ALTER TABLE linkageAccounts ADD COLUMN rounds INTEGER NOT NULL DEFAULT 100000
        """,
        """
        DROP INDEX linksOfTarget;
        CREATE INDEX linksOfTarget ON links (target, isAccepted)
        """,
        """
        -- Whether the player's own game has proved to ask for it. Of older ones nobody knows.
        ALTER TABLE linkageAccounts ADD COLUMN isOwned INTEGER NOT NULL DEFAULT 1
        """,
        """
        -- Whether the sender had never come back on another day.
        ALTER TABLE friendRequests ADD COLUMN isNewcomer INTEGER NOT NULL DEFAULT 0;
        DROP INDEX requestsOfReceiver;
        CREATE INDEX requestsOfReceiver ON friendRequests (receiver, isNewcomer, time DESC)
        """,
        """
        -- What newcomers have asked counts like that of others as soon as they come back.
        CREATE TRIGGER welcomeBack AFTER UPDATE OF loginCount ON players WHEN old.loginCount = 1 AND new.loginCount > 1 BEGIN
            UPDATE friendRequests SET isNewcomer = 0 WHERE sender = new.id;
        END;
        UPDATE friendRequests SET isNewcomer = 0 WHERE isNewcomer AND sender IN (SELECT id FROM players WHERE loginCount > 1)
        """,
        """
        -- Whether the defender's game has heard of it.
        ALTER TABLE duels ADD COLUMN isSeen INTEGER NOT NULL DEFAULT 0
        """,
        """
        -- Whoever was declined may ask again, behind all others.
        CREATE TABLE declined (
            sender TEXT NOT NULL REFERENCES players ON DELETE CASCADE, receiver TEXT NOT NULL REFERENCES players ON DELETE CASCADE,
            PRIMARY KEY (sender, receiver));
        CREATE INDEX declinedByReceiver ON declined (receiver);
        ALTER TABLE friendRequests ADD COLUMN wasDeclined INTEGER NOT NULL DEFAULT 0;
        DROP INDEX requestsOfReceiver;
        CREATE INDEX requestsOfReceiver ON friendRequests (receiver, wasDeclined, isNewcomer, time DESC)
        """,
        """
        -- Only games of one machine meet: nobody has to be told from a crowd of strangers, and a class is sorted whenever somebody looks.
        DROP TRIGGER joinCrowds;
        DROP TRIGGER changeCrowds;
        DROP TRIGGER leaveCrowds;
        DROP TABLE crowds;
        DROP TABLE crowdSizes;
        DROP INDEX standingsRanked;
        DROP INDEX standingsDownwards;
        DROP INDEX standingsUpwards;
        ALTER TABLE standings DROP COLUMN rung;
        ALTER TABLE standings DROP COLUMN hasBasket;
        CREATE INDEX standingsOfLeague ON standings (league, class);

        DROP TRIGGER welcomeBack;
        DROP TABLE declined;
        DROP INDEX requestsOfReceiver;
        ALTER TABLE friendRequests DROP COLUMN isNewcomer;
        ALTER TABLE friendRequests DROP COLUMN wasDeclined;
        CREATE INDEX requestsOfReceiver ON friendRequests (receiver);

        ALTER TABLE duels DROP COLUMN isSeen;
        ALTER TABLE linkageAccounts DROP COLUMN isOwned
        """,
        """
        -- Neighbours attack, too, and are no players.
        DROP TRIGGER forgetDuels;
        ALTER TABLE duels RENAME TO playersDuels;
        CREATE TABLE duels (
            attacker TEXT NOT NULL, time INTEGER NOT NULL, defender TEXT NOT NULL, league INTEGER NOT NULL,
            bet INTEGER NOT NULL, notedAt INTEGER NOT NULL, result INTEGER NOT NULL DEFAULT -1, replay TEXT, PRIMARY KEY (attacker, time));
        INSERT INTO duels SELECT attacker, time, defender, league, bet, notedAt, result, replay FROM playersDuels ORDER BY rowid;
        DROP TABLE playersDuels;
        CREATE INDEX duelsOfDefender ON duels (defender);
        CREATE INDEX duelsByAge ON duels (notedAt);

        CREATE TRIGGER forgetDuels AFTER DELETE ON players BEGIN
            DELETE FROM duels WHERE attacker = old.id OR defender = old.id;
        END
        """,
    ];

    /// <param name="last">The step to end with; by default all are taken.</param>
    public static void Apply(SqliteConnection connection, int? last = null)
    {
        using var transaction = connection.BeginTransaction();
        for (long step = (long)Run("PRAGMA user_version")!; step < (last ?? steps.Length); step++)
            Run($"{steps[step]}; PRAGMA user_version = {step + 1}");
        // Reached only if each step went through. An exception leaves the method before this, and
        // disposing the uncommitted transaction rolls everything back. SQLite keeps user_version
        // in the file itself and rolls it back, too: if a file at 5 fails in steps[9], it is at 5
        // again with the tables of 5, and the next call starts from there. Without the commit even
        // a faultless run would be lost.
        transaction.Commit();

        // Serves both the query for the version, whose value is used, and the steps, whose result
        // is dropped. A step is a whole script in one string; the library splits it and runs the
        // statements in their order. That order matters within a step: triggers and indexes that
        // name a column go before the column is dropped, or SQLite refuses. When duels is made
        // anew, its old indexes go with the old table, and only then are their names free for the
        // new ones.
        object? Run(string sql)
        {
            // A fresh command for each call, disposed before the next step begins, so that no open
            // statement stands in the way of a later DROP or of the commit. The transaction is set
            // along with the text because the library refuses to run a command whose transaction
            // isn't the one open on its connection.
            using var command = connection.CreateCommand();
            (command.CommandText, command.Transaction) = (sql, transaction);
            return command.ExecuteScalar();
        }
    }
}
