using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>One fighter in a duel of a siege: the hero of a ruler, or a general of the country.</summary>
public sealed class WorldWarSceneVSHero : Component
{
    public Label HeroName;
    public Label PlayerName;
    public Label HeroStrength;
    public Image HeroPaint;
    public Node[] Star;
    public Node WinSign;
    public Node LoseSign;
    public Node OwnMark;
    public Node OwnGround;
    public Node EnemyGround;

    /// <summary>
    /// Returns the hero's name, followed by the player's name in brackets. If the hero doesn't belong to a player, the brackets contain the name of
    /// the hero's country.
    /// </summary>
    public static string DisplayName(VSBattlePlayer player) => RowOf(player) is { } hero ? Wording.Beside(Util._T(hero.Name), LordOf(player)) : "";

    /// <param name="hasWon">Null if the duel isn't decided yet.</param>
    public void Init(VSBattlePlayer player, bool isOwn, bool? hasWon)
    {
        OwnGround.Active = isOwn;
        EnemyGround.Active = !isOwn;
        WinSign.Active = hasWon == true;
        LoseSign.Active = hasWon == false;
        HeroPaint.Gray = hasWon == false;
        OwnMark.Active = player.UserId == Player.PlayerId;
        HeroStrength.Text = $"{player.Strength}";
        PlayerName.Text = LordOf(player);
        if (RowOf(player) is not { } hero)
            return;
        HeroName.Text = Util._T(hero.Name);
        HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(hero.Paint);
        foreach (var (place, star) in Star.Index())
            star.Active = place < hero.Stars;
    }

    private static string LordOf(VSBattlePlayer player) => player.UserId != 0 ? Util.GetNickName(player.UserName) : Game.World.ForceLook.Name((int)player.Force);

    private static (string Name, int Paint, int Stars)? RowOf(VSBattlePlayer player)
    {
        if (player.UserId != 0)
            return HeroHeroTable.Instance.findById((int)player.Id) is { } card ? (card.Name1, card.PaintID, card.Star) : null;
        return HeroHeroClassTable.Instance.findById((int)player.Id) is { } general ? (general.Name1, general.PaintID, general.Star) : null;
    }
}
