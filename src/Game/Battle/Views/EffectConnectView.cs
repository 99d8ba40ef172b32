public sealed class EffectConnectView : BaseEffectView;
