namespace Hufu.Game.Ui;

/// <summary>A line among the news on the screen.</summary>
public class HintData
{
    public HintType ShowHintType;
    public string HintContent = "";
}
