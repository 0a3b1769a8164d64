using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>
/// The result of a siege: the outcome for the player's side, and what the player has achieved and won. It can only be closed after some seconds, so
/// that taps meant for the fight don't close it.
/// </summary>
public sealed class WorldWarSceneResultUI : PopupPage
{
    private const float SecondsToLook = 5;
    private const double SecondsBetweenRefreshes = 0.5;

    public Image Result;
    public Image Ruler;
    public Node ColliderObject;
    public Node HintNode;
    public Node Win;
    public Node Lose;
    public Node Tie;
    public Label Fate;
    public Label RankLabel;
    public Label ScoreLabel;
    public Label KillLabel;
    public Label DeathLabel;
    public Node Award;
    public PrizeRow Prizes;

    protected override void _init_() => LeaveBy(ColliderObject);

    protected override void _prepare_()
    {
        var end = (WorldWarEnd)InitialData!;
        var (picture, shown, sound) = (end.Result, MySide) switch
        {
            (WorldWarResult.Draw, _) => ("BattleReady", Tie, Const.SoundEffect.WORLD_WAR_TIE),
            (WorldWarResult.Force1Win, Game.Sieges.WorldWarSceneForceType.FORCE_1) or (WorldWarResult.Force2Win, Game.Sieges.WorldWarSceneForceType.FORCE_2)
                => ("BattleWin", Win, Const.SoundEffect.WORLD_WAR_WIN),
            _ => ("BattleLose", Lose, Const.SoundEffect.WORLD_WAR_LOSE),
        };
        Result.Texture = ResourceManager.getTexture($"s_UI_BackgroundTexture/{picture}");
        Ruler.Texture = ResourceManager.getPlayerPaint(Player.PlayerIcon);
        Win.Active = shown == Win;
        Lose.Active = shown == Lose;
        Tie.Active = shown == Tie;
        HintNode.Active = false;
        Award.Active = false;
        Fate.Text = Game.Sieges.WarOutcome.Of(end);
        Audio.Play(sound);
        CallLater(SecondsToLook, () => HintNode.Active = true);
    }

    /// <summary>
    /// Shows the player's results and keeps them up to date, because the final results may arrive after the page has opened. Shows the award when the
    /// server sends it.
    /// </summary>
    protected override void Follow(Following on)
    {
        ShowDeeds();
        on.Every(SecondsBetweenRefreshes, ShowDeeds);
        on.Handle(MessageId.GiveAward, message =>
        {
            Prizes.Show(message.GetData<GiveAward>()?.Award);
            Award.Active = Prizes.Root.Count > 0;
        });
    }

    protected override void Leave()
    {
        if (HintNode.Active)
            SiegeExit.Go();
    }

    private void ShowDeeds()
    {
        RankLabel.SetNumber(War.MyRank);
        ScoreLabel.SetNumber(War.MyScore);
        KillLabel.SetNumber(War.MyKill);
        DeathLabel.SetNumber(War.MyDead);
    }
}
