namespace Hufu.Engine;

/// <summary>Writes the label of its object letter by letter, anew each time it is switched on or the text changes.</summary>
public class Typewriter : Component
{
    private Label? label;
    private string written = "";
    private float time;

    public float LettersPerSecond { get; set; } = 20;

    /// <summary>The whole text is there.</summary>
    public Signal Finished { get; } = new();

    public bool IsWriting { get; private set; }

    /// <summary>Shows the rest at once.</summary>
    public void Finish()
    {
        if (!IsWriting)
            return;
        IsWriting = false;
        label!.VisibleLetters = -1;
        Finished.Raise(Node);
    }

    protected internal override void OnEnable() => Begin();

    protected internal override void OnDisable()
    {
        IsWriting = false;
        label?.VisibleLetters = -1;
    }

    protected internal override void OnUpdate()
    {
        if (label == null || label.Text != written)
            Begin();
        if (!IsWriting)
            return;
        time += Time.RealDelta;
        label!.VisibleLetters = (int)(time * LettersPerSecond);
        if (label.VisibleLetters >= label.LetterCount)
            Finish();
    }

    private void Begin()
    {
        label ??= Node.Get<Label>();
        if (label == null)
            return;
        written = label.Text;
        time = 0;
        IsWriting = written != "";
        label.VisibleLetters = IsWriting ? 0 : -1;
    }
}
