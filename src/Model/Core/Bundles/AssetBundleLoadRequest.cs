using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Opens a bundle and its dependencies in the background. The request also ends if the bundle can't be opened.</summary>
public sealed class AssetBundleLoadRequest : IWaitable
{
    private readonly Loading<Bundle>[] parts;

    internal AssetBundleLoadRequest(params Loading<Bundle>[] parts) => this.parts = parts;

    public bool IsDone => Array.TrueForAll(parts, static part => part.IsDone);

    public float Progress => parts.Length == 0 ? 1 : parts.Average(static part => part.Progress);
}
