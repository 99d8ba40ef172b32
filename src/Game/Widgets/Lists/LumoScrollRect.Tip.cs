namespace Game.Widgets.Lists;

public partial class LumoScrollRect
{
    /// <summary>One end of the list.</summary>
    private sealed class Tip
    {
        private UiRect? rect;
        private bool hasStarted, isTold, isArmed;

        public Signal<UiRect> Started { get; set; } = new();
        public Signal<UiRect> Armed { get; set; } = new();
        public Signal Due { get; set; } = new();
        public UiGroup? Group { get; private set; }
        public Routine? Fade { get; set; }

        public void Take(UiRect? tip, Transform list)
        {
            rect = tip;
            Group = null;
            if (tip == null) return;
            Group = tip.Node.GetOrAdd<UiGroup>();
            Group.Alpha = 0;
            tip.SetParent(list, keepWorld: false);
            tip.SiblingIndex = 0;
        }

        public void Begin() => (hasStarted, isTold, isArmed) = (false, false, false);

        public void Forget()
        {
            Started?.Clear();
            Armed?.Clear();
            Due?.Clear();
        }

        /// <param name="share">1 is far enough; true then.</param>
        public bool Pull(float share)
        {
            if (Group != null && rect != null)
            {
                Group.Alpha = Math.Min(1, share);
                if (!hasStarted) Started?.Raise(rect);
                if (!isTold && share > 1) Armed?.Raise(rect);
            }
            hasStarted = true;
            if (share <= 1) return false;
            isTold = isArmed = true;
            return true;
        }

        /// <summary>The other end was pulled far enough after this one.</summary>
        public void Disarm() => isArmed = false;

        public void Finish()
        {
            if (isArmed) Due?.Raise();
            isArmed = false;
        }
    }
}
