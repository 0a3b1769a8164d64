using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>What every page of a siege does: it looks at the field, tells the player why not, and asks the battle server.</summary>
internal static class Staff
{
    public static WorldWarSceneController Field => WorldWarSceneController.Instance!;

    /// <summary>The field is built, and not yet taken down.</summary>
    public static bool HasField => WorldWarSceneController.Instance is { IsLoadingDone: true };

    public static WorldWarSceneMyForce? SelectedForce => WorldWarSceneController.Instance?.MySelectedForce?.Record;

    /// <summary>The player's forces by their numbers, a legion first.</summary>
    public static IOrderedEnumerable<WorldWarSceneMyForce> OwnTroops =>
        War.MyForces.Values.OrderByDescending(static force => force.IsLegion).ThenBy(static force => force.LegionIdOrTeamPos);

    /// <summary>A part of a whole; nothing of nothing is 0.</summary>
    public static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;

    public static void Box(string key) => MenuHelper.ShowMessageBoxPage(Util._T(key));

    public static List<int> NeighboursOf(int block) => Map.BlockConnection.GetValueOrDefault(block) ?? [];

    /// <summary>The fill of a bar that belongs to that side.</summary>
    public static string BarOf(WorldWarSceneForceType side)
    {
        if (side == WorldWarSceneForceType.FORCE_NONE)
            return "BarOchre";
        return IsFriend(side) ? "BarAzurite" : "BarCinnabar";
    }

    public static Texture? HeadOf(int hero) => ResourceManager.getHeroIconByPaintId(WorldWarSceneController.GetHeroPaintId(hero));

    /// <summary>A request for <see cref="Asking"/> that goes to the battle server.</summary>
    public static Action<Action<NetMessage>> ToBattle(MessageId type, IMessage request) =>
        done => NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(type, request, done));

    /// <summary>Selects a force and opens its orders.</summary>
    public static void Select(int uid)
    {
        if (SelectedForce is { } before && before.UID != uid)
            Field.UnSelectMyForce();
        Field.SelectMyForce(uid, init: false);
    }

    /// <summary>Puts a widget where a point of the field is seen, or above. False when that is off the screen.</summary>
    public static bool StandOver(this Node widget, Vector3 point, float lift = 0)
    {
        var seen = Field.CameraController.MainCamera.ToInterface(point);
        widget.LocalPosition = new Vector3(seen.X, seen.Y + lift, 0);
        return seen.Z > 0 && Screen.Shows(seen.AsVector2());
    }

    /// <summary>
    /// Puts a widget beside a point, on the first of these ways that leads it clear of the panels of the screen, and answers which that is.
    /// While its last one does, it stays there: what has come up and gone again must not move a button below the player's finger.
    /// </summary>
    public static int StandClear(this Node widget, Vector2 size, Vector3 point, Vector3[] ways, int last = 0)
    {
        if (TryWay(last))
            return last;
        for (var way = 0; way < ways.Length; way++)
        {
            if (TryWay(way))
                return way;
        }

        return ways.Length - 1;

        bool TryWay(int way)
        {
            widget.LocalPosition = point + ways[way];
            return NameCover.Visibility(Rect.Around(widget.World.Translation.AsVector2(), size)) == 1;
        }
    }

    /// <summary>Writes "held/most" without leaving garbage.</summary>
    public static void SetPair(this Label label, int held, int most)
    {
        Span<char> text = stackalloc char["-2147483648/-2147483648".Length];
        text.TryWrite($"{held}/{most}", out var length);
        label.SetText(text[..length]);
    }

    /// <summary>A bar's soldiers in numbers. It never quite arrives at its end, so the last few count as there.</summary>
    public static void SetSoldiers(this Label label, float share, int most)
    {
        const int Few = 2;
        var soldiers = (int)MathF.Round(share * most);
        label.SetPair(most - soldiers <= Few ? most : soldiers, most);
    }

    /// <summary>A shown copy of a template, beside it.</summary>
    public static T Copy<T>(this T template)
        where T : Component
    {
        var copy = template.Node.Clone(template.Node.Parent);
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
