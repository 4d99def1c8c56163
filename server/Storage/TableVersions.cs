namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Engine;

/// <summary>
/// The versions of texts by their names. A new one is the minute in which the text changed: so versions rise even if the
/// servers' file gets lost.
/// </summary>
sealed class TableVersions(ServerFile file, TimeProvider clock)
{
    public int VersionOf(string name, string text)
    {
        string digest = Digest.Sha256(text);
        long minute = clock.Now() / 60;
        return Convert.ToInt32(file.Find($"""
            INSERT INTO versions VALUES ({name}, {digest}, {minute})
            ON CONFLICT DO UPDATE SET digest = {digest}, version = iif(digest = {digest}, version, max(version + 1, {minute}))
            RETURNING version
            """), CultureInfo.InvariantCulture);
    }
}
