using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;
using Shareproto;
using ResourceType = Hufu.Tables.ResourceType;

namespace Hufu.Pages.Advisers;

/// <summary>Teams that gather for an adviser: at one point, or wherever there is some of what the player wants.</summary>
public sealed class MilitaryAgentGatherDetailUI : ErrandPage
{
    /// <summary>The kinds of resources in the order of their numbers, the first of which is 1.</summary>
    public UIButtonName[] Kinds;

    private ResourceType wanted;

    protected override WorkAgentType Type => WorkAgentType.Gather;

    protected override IReadOnlyList<int> Teams => Order.TeamIndexs;

    protected override string Target =>
        Order.isCity || Errand?.Gather.Restype > 0 ? Util.GetResourceNameByType((int)wanted) : PlaceOf(Errand?.Gather.Resuid ?? Order.ResourceId);

    private GatherAgentDataWrapper Order => (GatherAgentDataWrapper)InitialData!;

    protected override void _init_()
    {
        base._init_();
        UIButtonName.LetChoose(Kinds, place =>
        {
            wanted = (ResourceType)(place + 1);
            Show();
        });
    }

    protected override void _prepare_() => wanted = Order.isCity ? (ResourceType)Order.ResourceId : (ResourceType)(Errand?.Gather.Restype ?? 0);

    protected override void Show()
    {
        base.Show();
        UIButtonName.MarkChosen(Kinds, (int)wanted - 1);
        foreach (var kind in Kinds)
            kind.Node.Active = Order.isCity && Errand == null;
    }

    protected override WorkAgentEventSet Plan(uint seat) => new()
    {
        Gather = Order.isCity ? new WorkAgentGatherParam { Restype = (uint)wanted, Pos = seat } : new WorkAgentGatherParam { Resuid = Order.ResourceId, Pos = seat },
    };

    private static string PlaceOf(ulong point)
    {
        if (WorldData.Instance.GetResourceByUid(point) is not { } contested)
            return Util.GetResourceNameByType((int)(Player.GetResourceByUid(point)?.Info.Type ?? 0));
        return $"{Util.GetResourceNameByType((int)contested.Info.Type)} · {(contested.Place is { } place ? Util.GetForceResourcePosition(place.Path) : "")}";
    }
}
