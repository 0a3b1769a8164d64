using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A tab with one picture for the selected state and one for the other.</summary>
public sealed class TabUI : Component
{
    public Sprite Tab;

    private bool isActive;

    public string ActiveSpriteName { get; set; } = "";

    public string InActiveSpriteName { get; set; } = "";

    public void setActive(bool active, bool force = false)
    {
        if (active == isActive && !force)
            return;
        isActive = active;
        Tab.SpriteName = active ? ActiveSpriteName : InActiveSpriteName;
        Tab.SetNaturalSize();
    }
}
