using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>One of the fates around a hero's painting; it has its color while it takes effect.</summary>
public sealed class FatePlaque : UIButtonName
{
    public Sprite Plaque;
    public Label FateEffectLabel;

    /// <summary>Shines behind one that takes effect.</summary>
    public Node Shine;

    public void Show(EffectFateData fate, bool isLit)
    {
        InitName(Util._T(fate.Name));
        FateEffectLabel.Text = string.Join("  ", fate.EffectTexts());
        Plaque.Gray = !isLit;
        Shine.Active = isLit;
    }
}
