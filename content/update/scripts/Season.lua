-- The feast of lamps: paper flags over the court, and news of it.
return {
    garland = "Scenes/Garland",
    news = {
        zh = "今晚的告示：\n灯节开始了！\n请把彩旗挂好。",
        en = "Tonight's notice:\nthe feast begins!\nMind the flags.",
    },
}
