/*
 * Holds gift bag entries in the items array of one root record.
 */
namespace Hufu.Game.RedPoints;

/// <summary>The JSON data of activities that sell gift bags.</summary>
public static class ActivityJsonData
{
    public sealed record ActivityBagJson(ActivityBagInfo[] items);

    /// <summary>
    /// httpmap can be null but must be passed, while the two texts after it default to empty.
    /// </summary>
    public sealed record ActivityBagInfo(
        int idx, int maxlv, int limitnum, int rechargeid, int moneytype, int originalnum, int moneynum, int awardid, int heroclass,
        string? httpmap, string limittalk = "", string talk = "");

    public sealed record ActivityBagDetail(int idx);
}
