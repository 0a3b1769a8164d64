using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>How the siege has ended for the player's side. It can't be tapped away in the heat of the fight, only after some seconds.</summary>
public sealed class WorldWarSceneResultUI : PopupPage
{
    private const float SecondsToLook = 5;

    public Image Result;
    public Node ColliderObject;
    public Node HintNode;
    public Node Win;
    public Node Lose;
    public Node Tie;

    protected override void _init_() => LeaveBy(ColliderObject);

    protected override void _prepare_()
    {
        var (picture, shown, sound) = (((WorldWarEnd)InitialData!).Result, MySide) switch
        {
            (WorldWarResult.Draw, _) => ("BattleReady", Tie, Const.SoundEffect.WORLD_WAR_TIE),
            (WorldWarResult.Force1Win, Game.Sieges.WorldWarSceneForceType.FORCE_1) or (WorldWarResult.Force2Win, Game.Sieges.WorldWarSceneForceType.FORCE_2)
                => ("BattleWin", Win, Const.SoundEffect.WORLD_WAR_WIN),
            _ => ("BattleLose", Lose, Const.SoundEffect.WORLD_WAR_LOSE),
        };
        Result.Texture = ResourceManager.getTexture($"s_UI_BackgroundTexture/{picture}");
        (Win.Active, Lose.Active, Tie.Active, HintNode.Active) = (shown == Win, shown == Lose, shown == Tie, false);
        Audio.Play(sound);
        CallLater(SecondsToLook, () => HintNode.Active = true);
    }

    protected override void Leave()
    {
        if (HintNode.Active)
            SiegeExit.Go();
    }
}
