namespace Hufu.Game.Ui;

/// <summary>A short message that appears for a moment on the screen.</summary>
public class HintData
{
    public HintType ShowHintType;
    public string HintContent = "";
}
