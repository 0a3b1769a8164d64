using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A tab that shows one picture while it is selected and another one while it isn't.</summary>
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
