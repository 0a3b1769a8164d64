using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>One of the two in a duel of a siege: a ruler's hero, or a general of the country itself.</summary>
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

    /// <summary>The hero, and in brackets for whom he fights.</summary>
    public static string DisplayName(VSBattlePlayer player) => RowOf(player) is { } hero ? Wording.Beside(Util._T(hero.Name), LordOf(player)) : "";

    /// <param name="hasWon">Null while the duel is open.</param>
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
