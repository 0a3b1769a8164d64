namespace Hufu.Game.Ui;

/// <summary>A hint that appears briefly among the news on the screen.</summary>
public class HintData
{
    public HintType ShowHintType;
    public string HintContent = "";
}
