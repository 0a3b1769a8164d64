using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>Helpers that all pages of a siege share: access to the battlefield, messages to the player, and requests to the battle server.</summary>
internal static class Staff
{
    public static WorldWarSceneController Field => WorldWarSceneController.Instance!;

    /// <summary>Whether the field is fully loaded.</summary>
    public static bool HasField => WorldWarSceneController.Instance is { IsLoadingDone: true };

    public static WorldWarSceneMyForce? SelectedForce => WorldWarSceneController.Instance?.MySelectedForce?.Record;

    /// <summary>
    /// The player's forces, sorted for display. Legions (several teams that march together) come first. Single teams follow, sorted by team number.
    /// </summary>
    public static IOrderedEnumerable<WorldWarSceneMyForce> OwnTroops =>
        War.MyForces.Values.OrderByDescending(static force => force.IsLegion).ThenBy(static force => force.LegionIdOrTeamPos);

    /// <summary>Returns the ratio of a part to the whole, limited to 0..1; 0 if the whole is 0.</summary>
    public static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;

    public static void Box(string key) => MenuHelper.ShowMessageBoxPage(Util._T(key));

    public static List<int> NeighboursOf(int block) => Map.BlockConnection.GetValueOrDefault(block) ?? [];

    /// <summary>
    /// Returns the name of the sprite for bars and title backgrounds: blue for the player's side, red for the enemy, ochre if the place belongs to
    /// nobody.
    /// </summary>
    public static string BarOf(WorldWarSceneForceType side)
    {
        if (side == WorldWarSceneForceType.FORCE_NONE)
            return "BarOchre";
        return IsFriend(side) ? "BarAzurite" : "BarCinnabar";
    }

    public static Texture? HeadOf(int hero) => ResourceManager.getHeroIconByPaintId(WorldWarSceneController.GetHeroPaintId(hero));

    /// <summary>Prepares a request to the battle server. To send the request from a page, call <c>this.Ask(ToBattle(type, request))</c>.</summary>
    public static Action<Action<NetMessage>> ToBattle(MessageId type, IMessage request) =>
        done => NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(type, request, done));

    /// <summary>Selects a force and opens the page with its orders.</summary>
    public static void Select(int uid)
    {
        if (SelectedForce is { } before && before.UID != uid)
            Field.UnSelectMyForce();
        Field.SelectMyForce(uid, init: false);
    }

    /// <summary>Moves a widget to a point of the battlefield. Returns whether the point is on the screen.</summary>
    /// <param name="lift">How far above the point the widget appears on the screen.</param>
    public static bool StandOver(this Node widget, Vector3 point, float lift = 0)
    {
        var seen = Field.CameraController.MainCamera.ToInterface(point);
        widget.LocalPosition = new Vector3(seen.X, seen.Y + lift, 0);
        return seen.Z > 0 && Screen.Shows(seen.AsVector2());
    }

    /// <summary>Places a widget next to a point, where no panel covers the widget. Returns the index of the chosen offset.</summary>
    /// <param name="ways">Possible offsets of the widget from the point. The first suitable one is chosen. If none is suitable, the last one is
    /// chosen.</param>
    /// <param name="last">Index that the previous call returned. This offset is tried first, so that the widget stays in its place if
    /// possible.</param>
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

    /// <summary>Shows two numbers like "3/5" without allocating memory.</summary>
    public static void SetPair(this Label label, int held, int most)
    {
        Span<char> text = stackalloc char["-2147483648/-2147483648".Length];
        text.TryWrite($"{held}/{most}", out var length);
        label.SetText(text[..length]);
    }

    /// <summary>
    /// Shows the number of soldiers, for example "300/500". The first number is calculated from the value of the bar that belongs to the label. If at
    /// most two soldiers are missing, the label shows the full number, for example "500/500". Without this rule, the label would show "499/500" for a
    /// while after a force has been refilled, because the bar becomes slower and slower as it approaches its new value.
    /// </summary>
    /// <param name="share">The bar's current value, from 0 to 1.</param>
    /// <param name="most">The full number of soldiers.</param>
    public static void SetSoldiers(this Label label, float share, int most)
    {
        const int Few = 2;
        var soldiers = (int)MathF.Round(share * most);
        label.SetPair(most - soldiers <= Few ? most : soldiers, most);
    }

    /// <summary>Creates an active copy of a template under the same parent.</summary>
    public static T Copy<T>(this T template)
        where T : Component
    {
        var copy = template.Node.Clone(template.Node.Parent);
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
