/*
 * Bundles the values that a page needs into one object per kind of page. The constructors only
 * copy their parameters to public fields, without checking them, and the fields can be changed
 * afterwards. Apart from the weapon selection, each bundle also carries a callback that takes a
 * bool; nothing here invokes it.
 */
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>The arguments that pages are opened with.</content>
public static partial class Const
{
    public sealed class BuyAttrData(int key, Action<bool> callback)
    {
        public int Key = key;
        public Action<bool> Callback = callback;
    }

    public sealed class HeroSplitData(long uid, Action<bool> callback)
    {
        public long Uid = uid;
        public Action<bool> Callback = callback;
    }

    /// <summary>
    /// Award and callback may be null here, so check both before use.
    /// </summary>
    public sealed class MiniWorldWarBattleData(int chapterId, int levelId, int finishnum, int dailyTimes, Award? award, Action<bool>? callback)
    {
        public int ChapterId = chapterId;
        public int LevelId = levelId;
        public int Finishnum = finishnum;
        public int DailyTimes = dailyTimes;
        public Award? Award = award;
        public Action<bool>? Callback = callback;
    }

    public sealed class RechargeItemData(int itemId, string title, string content, string btnDesc, Action<bool> callback)
    {
        public int ItemId = itemId;
        public string Title = title;
        public string Content = content;
        public string BtnDesc = btnDesc;
        public Action<bool> Callback = callback;
    }

    /// <summary>
    /// The hero's uid is unsigned here but signed in HeroSplitData, so passing a variable from one
    /// to the other needs a cast.
    /// </summary>
    public sealed class WeaponSelectData(ulong heroUid, WeaponPartType type)
    {
        public ulong HeroUid = heroUid;
        public WeaponPartType Type = type;
    }
}
