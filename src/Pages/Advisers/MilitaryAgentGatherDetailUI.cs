using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;
using Shareproto;
using ResourceType = Hufu.Tables.ResourceType;

namespace Hufu.Pages.Advisers;

/// <summary>
/// Lets the player send teams to gather resources under an adviser. The teams work either at one resource point, or at any point that has the
/// selected resource.
/// </summary>
public sealed class MilitaryAgentGatherDetailUI : ErrandPage
{
    /// <summary>Tabs for the kinds of resources, in the order of their enum values, which start at 1.</summary>
    public UIButtonName[] Kinds;

    private ResourceType wanted;

    protected override WorkAgentType Type => WorkAgentType.Gather;

    protected override IReadOnlyList<int> Teams => Order.TeamIndexs;

    protected override string Target => Util.GetResourceNameByType((int)Kind) + (wanted > 0 ? "" : PlaceOf(Point));

    protected override Texture? Painting => ResourcePainting.Of(Kind);

    private ResourceType Kind => wanted > 0 ? wanted : KindAt(Point);

    /// <summary>
    /// Id of the resource point that the player has chosen for the teams. The player can also choose a type of resource instead of a point. In that
    /// case, <c>wanted</c> contains the type, and this id must not be used.
    /// </summary>
    private ulong Point => Errand?.Gather.Resuid ?? Order.ResourceId;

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

    private static ResourceType KindAt(ulong point) =>
        (ResourceType)(WorldData.Instance.GetResourceByUid(point)?.Info.Type ?? Player.GetResourceByUid(point)?.Info.Type ?? 0);

    /// <summary>
    /// Returns a text that names the city near a resource point. Only resource points that countries can conquer have this text. For all others, the
    /// text is empty.
    /// </summary>
    private static string PlaceOf(ulong point) =>
        WorldData.Instance.GetResourceByUid(point)?.Place is { } place ? $" · {Util.GetForceResourcePosition(place.Path)}" : "";
}
