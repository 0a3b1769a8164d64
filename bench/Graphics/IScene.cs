/// <summary>Something that is drawn many times.</summary>
internal interface IScene : IDisposable
{
    void Move();
}
