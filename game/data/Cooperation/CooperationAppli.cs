/*
 * IsTindrel tests a range, so Tindrel editions must stay within 101 to 104.
 */
namespace Tessaron.Define;

public enum CooperationAppli
{
    None, TindrelJP = 101, TindrelEN, TindrelKR, TindrelTW, Quillon = 201, Tessaron = 301, Olvarin = 401,
    Zenth = 501,
}
