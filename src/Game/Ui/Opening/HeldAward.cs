using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>Keeps an award, which comes ahead of its reply, from being shown before the thanks are spoken.</summary>
public sealed class HeldAward
{
    /// <summary>So many have room in one line of news.</summary>
    private const int GoodsInLine = 3;

    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Takes the next award that comes.</summary>
    /// <param name="takesAll">Later ones replace it, instead of opening their page.</param>
    public void Await(bool takesAll = false)
    {
        StopWaiting();
        Award = null;
        waiting.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer =>
        {
            if (!takesAll)
                StopWaiting();
            offer.isOpen = false;
            Award = offer.awardInfo.mAwardWrapper?.Award;
        });
    }

    public void StopWaiting() => waiting.End();

    /// <summary>Names what it has brought among the news, where its page has no place.</summary>
    public void Mention()
    {
        StopWaiting();
        foreach (var goods in (Award?.Items ?? []).Select(AmountOf).Chunk(GoodsInLine))
            MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util.Fill("LOC_UI_HINT_AWARD", string.Join("  ", goods)));
        Award = null;
    }

    /// <summary>Shows it once; without one it goes on at once.</summary>
    public void Show(Action then)
    {
        StopWaiting();
        (var award, Award) = (Award, null);
        if (award == null)
            then();
        else
            MenuHelper.ShowAwardPage(award, then, isIgnoreEvent: true);
    }

    private static string AmountOf(AwardItem good)
    {
        var (type, id) = ((AwardItemType)good.Type, (int)good.Id);
        return type == AwardItemType.ITEM && ItemPropTable.Instance.findById(id) is { } item
            ? Util.Fill("LOC_UI_QUEST_AMOUNT_OF", Util._T(item.Name), good.Num)
            : $"{Util.getCommmonItemName(type, id)} +{good.Num}";
    }
}
