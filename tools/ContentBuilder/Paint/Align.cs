namespace Hufu.ContentBuilder.Paint;

public enum Align { Left, Centre, Right }
