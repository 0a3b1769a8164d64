/*
 * Turns the data of a resource point into texts, colors and sprites. Each Show overload reduces
 * its kind of point to plain values and passes them through the same three steps: kind and
 * remaining share, owner, teams. The owner is a country id or the Personal marker, which keeps the
 * player's own points out of the country lookup. Nothing is remembered between calls, so a changed
 * point only appears after another Show.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The label of a resource point: resource, owner, remaining amount, and the teams that gather or fight there.</summary>
public sealed class ResourceLabel : WorldLabel
{
    /// <summary>Used instead of a country's id if the resource point belongs to the player.</summary>
    private const int Personal = -1;

    private static readonly OwnerLook personal = new("f7f0b8", "573e1e", "Resource_PersonalBg");
    private static readonly OwnerLook friend = new("b6e1f3", "151e48", "Resource_FriendBg");
    private static readonly OwnerLook enemy = new("f7c8b8", "5c2221", "Resource_EnemyBg");
    private static readonly OwnerLook nobody = new("d1f7b8", "234b24", "Resource_NoneBg");

    public Node Touch;
    public Sprite ResourceIcon;
    public Sprite ResourceStar;
    public Sprite ResourceBg;
    public Label ForceName;
    public Label ResourceName;
    public Label ResourceNum;

    /// <summary>Shown while teams are at the resource point.</summary>
    public Node StateInfo;

    public Label TeamNum;
    public Label PlayerTeamNum;
    public Node AttackMark;
    public Node BattleEffect;
    public Node ExploitEffect;

    public void Show(LocalPlayerResourceData point)
    {
        var teams = point.DetailInfo?.DetailInfo.Count ?? 0;
        ShowKind((ResourceType)point.Info.Type, (int)point.Info.Star, point.DetailInfo?.ResourceNum, (int)point.Info.ResourceNum);
        ShowOwner(Personal, isEmpty: false);
        // A player's own point has no separate troop count here, so the number of teams serves for
        // both, and it never counts as fought over.
        ShowTeams(Personal, teams, troops: teams, isFought: false);
    }

    public void Show(LocalForceResourceData point)
    {
        // Without its table row the point has no star or total amount, so the label keeps what it
        // showed before.
        if (point.TemplateData is not { } row)
            return;
        var detail = point.DetailInfo;
        var owner = (int)point.Info.Force;
        ShowKind((ResourceType)point.Info.Type, row.Star, detail?.ResourceNum, row.Amount);
        ShowOwner(owner, isEmpty: point.CdTime > 0);
        // A fight needs both a defender and an attacker. Missing details count as zero teams and
        // zero troops.
        ShowTeams(owner, detail?.DetailInfo.Count ?? 0, (int)(detail?.DefencerInfo?.TroopNumber ?? 0), detail is { DefencerInfo: not null, AttackerInfo: not null });
    }

    private void ShowKind(ResourceType type, int star, uint? left, int total)
    {
        // A missing remaining amount, or a total below 1, counts as full, which also avoids
        // dividing by zero. For example, 150 left of 200 gives 0.75, shown as 75% in ed8221.
        var share = total < 1 || left == null ? 1 : (float)left / total;
        ResourceIcon.SpriteName = Util.GetResourceIconByType(type);
        ResourceStar.SpriteName = $"Resource_NameBg{star switch { 3 => "Blue", 4 => "Violet", 5 => "Gold", _ => "Green" }}";
        ResourceName.Text = Util.GetResourceNameByType((int)type);
        ResourceNum.Text = $"[{(double)share switch { <= 0.5 => "e74c3f", <= 0.8 => "ed8221", _ => "5ed173" }}]{MathF.Floor(share * 100)}%";
    }

    /// <summary>Returns the colors of the line that names the owner, and the key of its text.</summary>
    private static (OwnerLook Look, string Text) OwnerLine(int force, bool isEmpty)
    {
        // Exhaustion is tested first, so it hides the owner's name and uses the enemy look even
        // for the player's own country.
        if (isEmpty)
            return (enemy, "LOC_UI_FORCERESOURCEUI_EXHAUSTED");
        if (force == Personal)
            return (personal, "LOC_UI_COMMON_PERSONAL");
        // An id without a table row counts as unowned.
        if (ForceForceTable.Instance.findById(force) is not { } row)
            return (nobody, "LOC_UI_WORLD_NAME_NONE_FORCE");
        return (force == Player.ForceId ? friend : enemy, row.Name);
    }

    private void ShowOwner(int force, bool isEmpty)
    {
        var (look, text) = OwnerLine(force, isEmpty);
        ForceName.Text = Util._T(text);
        ForceName.Color = Color.Parse(look.Ink);
        ForceName.OutlineColor = Color.Parse(look.Outline);
        ResourceBg.SpriteName = look.Ground;
    }

    private void ShowTeams(int owner, int teams, int troops, bool isFought)
    {
        var isOurs = owner == Personal || owner == Player.ForceId;
        TeamNum.Text = $"{troops}";
        // Switches the parent node, so everything grouped with the number disappears too.
        TeamNum.Node.Parent!.Active = troops > 0;
        StateInfo.Active = teams > 0;
        AttackMark.Active = teams > 0 && !isOurs;
        BattleEffect.Active = isFought;
        ExploitEffect.Active = isOurs && !isFought;
        PlayerTeamNum.Text = $"[{(isOurs && !isFought ? "70f67d" : "faa51f")}]x{teams}";
    }

    /// <summary>
    /// Ink and Outline are color codes for Color.Parse; Ground is a sprite name.
    /// </summary>
    private sealed record OwnerLook(string Ink, string Outline, string Ground);
}
