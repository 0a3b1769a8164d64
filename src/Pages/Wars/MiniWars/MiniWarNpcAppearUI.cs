using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Wars;

/// <summary>Presents heroes who enter the field of a mini war, one after the other. A tap skips to the next one.</summary>
public sealed class MiniWarNpcAppearUI : PopupPage
{
    private const double SecondsOfEach = 2.2;

    public Node ColliderObject;
    public HeroPainting HeroPaint;
    public Label HeroName;

    protected override void _init_() => LeaveBy(ColliderObject);

    protected override void _prepare_() => ShowNext();

    protected override void Leave() => ShowNext();

    private void ShowNext()
    {
        CancelLater(ShowNext);
        var waiting = WorldData.Instance.WorldWarScene.NpcAppearInfos;
        if (waiting is not [var hero, ..])
        {
            base.Leave();
            return;
        }

        waiting.RemoveAt(0);
        HeroPaint.Show(hero);
        HeroName.Text = Util.sGetHeroNameByClass(hero);
        Audio.Play("2047");
        CallLater(SecondsOfEach, ShowNext);
    }
}
