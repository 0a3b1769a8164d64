using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>The small portrait of a legion's hero in the header. It is grayed out and marked once the legion is defeated.</summary>
public sealed class ForceHeroIcon : Component
{
    public Image Face;
    public Sprite Ring;
    public Node DeadMark;

    private LegionControllerBase legion;

    public void Init(LegionControllerBase shown, string ring)
    {
        legion = shown;
        Ring.SpriteName = ring;
        Face.Texture = ResourceManager.getHeroIconByPaintId(shown.HeroData.BaseHeroData.PaintID);
    }

    protected override void OnLateUpdate()
    {
        if (legion.IsAlive)
            return;
        Ring.SpriteName = "BattleDeadHeroIcon";
        Face.Gray = true;
        DeadMark.Active = true;
        Enabled = false;
    }
}
